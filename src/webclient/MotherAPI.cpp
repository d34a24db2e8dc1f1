#include "webclient/MotherAPI.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/store/Preferences.h"
#include "foundation/App.h"
#include "foundation/Settings.h"
#include "foundation/messages/Messenger.h"
#include "foundation/pictures/WebImageCache.h"
#include "foundation/ports/Account.h"
#include "foundation/ports/Alerts.h"
#include "webclient/Persistence.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

struct Chat {
    std::string address = Settings::current.chat;
};

struct ContestsOfThisRun {
    bool areSet = false;
};

std::string Secured(std::string address) {
    if (!Settings::IsPrivate(address) && address.starts_with("http:")) address.insert(4, "s");
    return address;
}

// The device keeps one big hit's picture, not all that there ever were.
void KeepBigHit(const BigHitResponse& hit) {
    const BigHitResponse* former = Persistence::BigHit();
    if (former && former->imageURL != hit.imageURL) WebImageCache::RemoveFromCache(Secured(former->imageURL));
    Persistence::SetBigHit(hit);
}

// With the player's signature when there is a player.
std::string SignedUrl(const Endpoint& endpoint) {
    const LoginResponse& login = Persistence::Login();
    return Persistence::UserDetails().lmid != 0
               ? APIEndpoints::GetUrl(endpoint,
                                      {{"lmid", std::to_string(login.lmid)}, {"token", login.token}})
               : APIEndpoints::GetUrl(endpoint);
}

void DownloadContestImage(const ContestData& contest) {
    if (contest.gameImage.empty() || contest.contestImage) return;
    MotherAPI::FetchPicture(contest.GameImageUrl(), [wanted = contest](const auto& picture) {
        if (!picture) return;
        // The contests may have changed since.
        for (ContestData* now : Persistence::Contests().Contests())
            if (now->contestType == wanted.contestType && now->gameImage == wanted.gameImage) {
                now->contestImage = picture;
                MotherAPI::onContestImageDownloaded.Raise(*now);
            }
    });
}

void OnContestsResponse(const ContestResponse& reply) {
    if (!reply.success) return;
    Persistence::SetContests(reply);
    engine::RunState<ContestsOfThisRun>().areSet = true;
    MotherAPI::FetchContestImages();
    MotherAPI::onContestsResponse.Raise();
}

void OnSettingsResponse(const SettingsResponse& reply) {
    if (reply.chat.empty()) return engine::log::Info("Settings Response failed");
    if (Settings::IsPrivate(reply.chat)) engine::RunState<Chat>().address = reply.chat;
    Persistence::Run().playerPointsUpdateCount = reply.playerPointsUpdate;
    MotherAPI::onSettings.Raise(reply);
}

std::string UnheardRefusalKey() { return Persistence::UnheardRefusalKey(Persistence::UserDetails().lmid); }

void PostOptOut(bool isRefusal) {
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn() || login.lmid != Persistence::UserDetails().lmid) return;
    const PrivacyUpdateRequest request{login.lmid, login.token, isRefusal ? 1 : 0};
    NetworkRequest::Post<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::PrivacyUpdate), request,
        [isRefusal, key = UnheardRefusalKey()](const SuccessValidationResponse& reply) {
            engine::log::Debug("Privacy Response: {}", reply.success);
            if (!reply.success) return;
            if (isRefusal) engine::ThePreferences().Delete(key);
            if (Account::instance) Account::instance->Refresh();
        });
}

std::string CriticalUpdateText(const VersionDetailsResponse& version) {
    return fmt::format("Update required: You are using v{}. You need to update to v{}. {}",
                       App::CurrentAppVersion(), version.latestVersion, version.upgradeStr);
}

void AskForUpdate(const std::string& text, const std::string& url, bool isLocked) {
    if (Alerts::instance) Alerts::instance->OpenUpdateAppVersionAlert(text, url, isLocked);
}

void OnVersionDetailsResponse(VersionDetailsResponse version) {
    if (!version.success) return;
    version.installedAppVersion = App::CurrentAppVersion();
    Persistence::SetVersionDetails(&version);
    if (!version.isCurrent && version.prompt)
        AskForUpdate(version.isCritical
                         ? CriticalUpdateText(version)
                         : fmt::format("Update required: You are using v{}. v{} is available. {}",
                                       App::CurrentAppVersion(), version.latestVersion, version.upgradeStr),
                     version.upgradeUrl, version.isCritical);
    MotherAPI::onGameAvailability.Raise(version.HiddenGameIds(), version.goldgames);
}

void OnGeoDataResponse(const GeoDataResponse& reply) {
    Persistence::SetGeoData(&reply);
    MotherAPI::onGeoDataRetrieved.Raise(reply);
}

}  // namespace

const std::string& MotherAPI::ChatAddress() { return engine::RunState<Chat>().address; }

void MotherAPI::RequestBigHit() {
    NetworkRequest::Get<BigHitResponse>(APIEndpoints::GetUrl(APIEndpoints::BigHit),
                                        [](const BigHitResponse& reply) {
                                            if (!reply.success) return;
                                            KeepBigHit(reply);
                                            Messenger::Broadcast<MessengerMessageType::BigHitRetrieved>(true);
                                            onBigHitDownloaded.Raise(reply);
                                        });
}

void MotherAPI::RequestTopScores() {
    NetworkRequest::Get<TopScoresResponse>(
        APIEndpoints::GetUrl(APIEndpoints::TopScores), [](const TopScoresResponse& reply) {
            if (!reply.success) return;
            Persistence::SetTopScores(reply);
            Messenger::Broadcast<MessengerMessageType::TopScoresRetrieved>(true);
            onTopScoresResponse.Raise(reply.topscores);
        });
}

void MotherAPI::RequestHeroes() {
    NetworkRequest::Get<HeroesResponse>(SignedUrl(APIEndpoints::Heroes), [](const HeroesResponse& reply) {
        if (!reply.success) return;
        Persistence::SetHeroes(reply);
        Messenger::Broadcast<MessengerMessageType::HeroesRetrieved>(true);
        onHeroesDownloaded.Raise(reply.heroes);
    });
}

void MotherAPI::RequestNews() {
    RequestBigHit();
    RequestTopScores();
    RequestContests();
    if (Persistence::UserDetails().lmid != 0) RequestHeroes();
}

void MotherAPI::RequestContests() {
    NetworkRequest::Get<ContestResponse>(APIEndpoints::GetUrl(APIEndpoints::Contests), OnContestsResponse);
}

bool MotherAPI::ContestsSet() { return engine::RunState<ContestsOfThisRun>().areSet; }

void MotherAPI::FetchContestImages() {
    for (const ContestData* contest : Persistence::Contests().Contests()) DownloadContestImage(*contest);
}

void MotherAPI::FetchPicture(const std::string& address,
                             const std::function<void(const engine::PictureRef&)>& handler) {
    WebImageCache::RequestLatestPicture(Secured(address), handler);
}

void MotherAPI::RequestSettings() {
    NetworkRequest::Get<SettingsResponse>(SignedUrl(APIEndpoints::Settings), OnSettingsResponse);
}

void MotherAPI::RequestVersionDetails() {
    NetworkRequest::Get<VersionDetailsResponse>(
        APIEndpoints::GetUrl(APIEndpoints::Version, {{"v", fmt::format("{}", App::CurrentAppVersion())}}),
        OnVersionDetailsResponse);
}

void MotherAPI::CheckIfCurrentVersionCritical() {
    const VersionDetailsResponse* version = Persistence::VersionDetails();
    if (!version || !version->isCritical) return;
    // The app has been updated since.
    if (version->installedAppVersion != App::CurrentAppVersion())
        return Persistence::SetVersionDetails(nullptr);
    AskForUpdate(CriticalUpdateText(*version), version->upgradeUrl, true);
}

void MotherAPI::RequestGeoData() {
    if (Settings::current.geoLookup.empty()) return OnGeoDataResponse({});
    NetworkRequest::Get<GeoDataResponse>(Settings::current.geoLookup, OnGeoDataResponse);
}

void MotherAPI::PostPrivacyOptionUpdate(bool allowPersonalised) {
    if (!allowPersonalised) {
        engine::ThePreferences().SetInt(UnheardRefusalKey(), 1);
        engine::ThePreferences().Save();
        return RepeatPrivacyOptionUpdate();
    }
    engine::ThePreferences().Delete(UnheardRefusalKey());
    PostOptOut(false);
}

void MotherAPI::RepeatPrivacyOptionUpdate() {
    if (!engine::ThePreferences().Has(UnheardRefusalKey())) return;
    UserDetailsResponse player = Persistence::UserDetails();
    player.doNotSell = 1;
    Persistence::SetUserDetails(player);
    PostOptOut(true);
}

void MotherAPI::PostSupportRequest(const std::string& category, const std::string& message,
                                   const std::string& deviceInfo,
                                   std::function<void(const SuccessValidationResponse&)> handler) {
    if (Persistence::UserDetails().dev) return handler({});
    const LoginResponse& login = Persistence::Login();
    const SupportRequest request{login.lmid, login.token, category, message + "-lmbreak-" + deviceInfo};
    NetworkRequest::Post<SuccessValidationResponse>(APIEndpoints::GetUrl(APIEndpoints::Support), request,
                                                    std::move(handler));
}

}  // namespace casino
