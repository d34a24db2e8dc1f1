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
#include "webclient/Freshness.h"
#include "webclient/Persistence.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

struct Chat {
    std::string address = Settings::current.chat;
};

struct LobbyNews {
    Freshness bigHit, topScores, heroes, contests;
    bool areSettingsLost = false, areVersionDetailsLost = false;
    bool isPostingPrivacy = false;
};
LobbyNews& TheNews() { return engine::RunState<LobbyNews>(); }

// Asks for one kind of the lobby's news. The handler is called only if it comes.
template <class Reply>
void RequestNewsOf(Freshness LobbyNews::*kind, const std::string& address,
                   std::function<void(const Reply&)> handler) {
    (TheNews().*kind).OnAsked();
    NetworkRequest::Get<Reply>(address, [kind, handler](const Reply& reply) {
        if (reply.requestFailed) (TheNews().*kind).End();
        if (reply.success) handler(reply);
    });
}

// The device keeps only the latest big hit's picture.
void KeepBigHit(const BigHitResponse& hit) {
    const BigHitResponse* former = Persistence::BigHit();
    if (former && former->imageURL != hit.imageURL) WebImageCache::RemoveFromCache(former->imageURL);
    Persistence::SetBigHit(hit);
}

// With the player's signature when there is a player.
std::string SignedUrl(const Endpoint& endpoint) {
    return Persistence::UserDetails().lmid != 0
               ? APIEndpoints::GetUrl(endpoint, Persistence::Login().Signature())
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
    Persistence::SetContests(reply);
    MotherAPI::FetchContestImages();
    MotherAPI::onContestsResponse.Raise();
}

void OnSettingsResponse(const SettingsResponse& reply) {
    TheNews().areSettingsLost = reply.requestFailed;
    if (reply.chat.empty()) return engine::log::Info("Settings Response failed");
    if (Settings::IsPrivate(reply.chat)) engine::RunState<Chat>().address = reply.chat;
    Persistence::ForThisRun().playerPointsUpdateCount = reply.playerPointsUpdate;
    MotherAPI::onSettings.Raise(reply);
}

std::string UnheardChoiceKey() { return Persistence::UnheardChoiceKey(Persistence::UserDetails().lmid); }

// One at a time, so that the latest choice also arrives last.
void PostOptOut() {
    const LoginResponse& login = Persistence::Login();
    if (!login.IsSignedIn() || login.lmid != Persistence::UserDetails().lmid ||
        std::exchange(TheNews().isPostingPrivacy, true))
        return;
    const PrivacyUpdateRequest request{login.lmid, login.token,
                                       engine::ThePreferences().GetInt(UnheardChoiceKey())};
    NetworkRequest::Post<SuccessValidationResponse>(
        APIEndpoints::GetUrl(APIEndpoints::PrivacyUpdate), request,
        [sent = request.optout, key = UnheardChoiceKey()](const SuccessValidationResponse& reply) {
            engine::log::Debug("Privacy Response: {}", reply.success);
            TheNews().isPostingPrivacy = false;
            // By now another player may be signed in, who has not chosen anything.
            if (engine::ThePreferences().GetInt(key, sent) != sent)
                return MotherAPI::RepeatPrivacyOptionUpdate();
            if (!reply.success) return;
            engine::ThePreferences().Delete(key);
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
    TheNews().areVersionDetailsLost = version.requestFailed;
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

// The requests for all lobby news that the service has not yet sent in this hour.
std::vector<void (*)()> DueNews() {
    const LobbyNews& news = TheNews();
    std::vector<void (*)()> due;
    if (news.bigHit.HasEnded()) due.push_back(MotherAPI::RequestBigHit);
    if (news.topScores.HasEnded()) due.push_back(MotherAPI::RequestTopScores);
    if (news.contests.HasEnded()) due.push_back(MotherAPI::RequestContests);
    if (news.heroes.HasEnded() && Persistence::UserDetails().lmid != 0)
        due.push_back(MotherAPI::RequestHeroes);
    return due;
}

}  // namespace

const std::string& MotherAPI::ChatAddress() { return engine::RunState<Chat>().address; }

void MotherAPI::RequestBigHit() {
    RequestNewsOf<BigHitResponse>(&LobbyNews::bigHit, APIEndpoints::GetUrl(APIEndpoints::BigHit),
                                  [](const BigHitResponse& reply) {
                                      KeepBigHit(reply);
                                      Messenger::Broadcast<MessengerMessageType::BigHitRetrieved>(true);
                                      onBigHitDownloaded.Raise(reply);
                                  });
}

void MotherAPI::RequestTopScores() {
    RequestNewsOf<TopScoresResponse>(&LobbyNews::topScores, APIEndpoints::GetUrl(APIEndpoints::TopScores),
                                     [](const TopScoresResponse& reply) {
                                         Persistence::SetTopScores(reply);
                                         Messenger::Broadcast<MessengerMessageType::TopScoresRetrieved>(true);
                                         onTopScoresResponse.Raise(reply.topscores);
                                     });
}

void MotherAPI::RequestHeroes() {
    RequestNewsOf<HeroesResponse>(&LobbyNews::heroes, SignedUrl(APIEndpoints::Heroes),
                                  [](const HeroesResponse& reply) {
                                      Persistence::SetHeroes(reply);
                                      Messenger::Broadcast<MessengerMessageType::HeroesRetrieved>(true);
                                      onHeroesDownloaded.Raise(reply.heroes);
                                  });
}

void MotherAPI::RequestContests() {
    RequestNewsOf<ContestResponse>(&LobbyNews::contests, APIEndpoints::GetUrl(APIEndpoints::Contests),
                                   OnContestsResponse);
}

bool MotherAPI::AreNewsDue() { return !DueNews().empty(); }

void MotherAPI::RequestNews() {
    for (const auto request : DueNews()) request();
}

bool MotherAPI::ContestsSet() { return Persistence::Contests().success && !TheNews().contests.HasEnded(); }
bool MotherAPI::AreSettingsDue() { return TheNews().areSettingsLost; }
bool MotherAPI::AreVersionDetailsDue() { return TheNews().areVersionDetailsLost; }

void MotherAPI::FetchContestImages() {
    for (const ContestData* contest : Persistence::Contests().Contests()) DownloadContestImage(*contest);
}

void MotherAPI::FetchPicture(const std::string& address,
                             const std::function<void(const engine::PictureRef&)>& handler) {
    WebImageCache::RequestLatestPicture(address, handler);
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
    engine::ThePreferences().SetInt(UnheardChoiceKey(), allowPersonalised ? 0 : 1);
    engine::ThePreferences().Save();
    RepeatPrivacyOptionUpdate();
}

bool MotherAPI::IsPrivacyOptionDue() {
    return Persistence::Login().IsSignedIn() && engine::ThePreferences().Has(UnheardChoiceKey());
}

void MotherAPI::RepeatPrivacyOptionUpdate() {
    if (!engine::ThePreferences().Has(UnheardChoiceKey())) return;
    UserDetailsResponse player = Persistence::UserDetails();
    player.doNotSell = engine::ThePreferences().GetInt(UnheardChoiceKey());
    Persistence::SetUserDetails(player);
    PostOptOut();
}

void MotherAPI::PostSupportRequest(const std::string& category, const std::string& message,
                                   const std::string& deviceInfo,
                                   std::function<void(const SuccessValidationResponse&)> handler) {
    if (Persistence::UserDetails().dev) return handler({});
    const LoginResponse& login = Persistence::Login();
    Form form;
    SupportRequest{login.lmid, login.token, category, message + "-lmbreak-" + deviceInfo}.ToForm(form);
    NetworkRequest::Send({.method = engine::HttpMethod::Post,
                          .address = APIEndpoints::GetUrl(APIEndpoints::Support),
                          .body = engine::FormBody(form.Fields())},
                         [handler = std::move(handler)](const engine::HttpReply& received) {
                             const auto reply = APIResponse::Build<SuccessValidationResponse>(
                                 received.ok ? received.body : "");
                             if (!received.ok || !reply.requestFailed) return handler(reply);
                             // The service may take the message in any words of its own. If they are a page
                             // that the site shows for its maintenance, this check gets it too, and fails.
                             NetworkRequest::Get<SuccessValidationResponse>(
                                 APIEndpoints::GetUrl(APIEndpoints::ConnectionTest), handler);
                         });
}

}  // namespace casino
