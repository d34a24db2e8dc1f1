#include "services/adverts/AdManager.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceLife.h"
#include "foundation/catalogue/GameMenu.h"
#include "foundation/dialogs/PanelObject.h"
#include "foundation/dialogs/UIManagerState.h"
#include "services/cloud/FirebaseConfig.h"
#include "services/club/PlayersClubManager.h"
#include "services/loading/Loader.h"
#include "services/privacy/DataPrivacyInterface.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {

namespace {

// Seconds.
constexpr double requestAhead = 10, pauseAfterBannerFailure = 30;

std::chrono::seconds CountdownOf(int minutes, int seconds) {
    return std::max(std::chrono::minutes(minutes) + std::chrono::seconds(seconds), std::chrono::seconds(0));
}

}  // namespace

void AdManager::Describe(engine::Fields& fields) { fields("client", client); }

void AdManager::OnEnable() {
    instance = this;
    Listen(engine::TheScenes().OnLoaded, &AdManager::OnSceneLoaded);
    Listen(Loader::OnSceneReady, [](const std::string&) {
        if (Loader::ActiveGame() != Game::Null) LoadInterstitialAdIfReady();
    });
    Listen(UserAPI::onLogin, &AdManager::LoginChanged);
    Listen(UserAPI::onLogout, &AdManager::LoginChanged);
    Listen(DataPrivacyInterface::OnConsentConfirmed, OnUserUpdatedPrivacySetting);
    Listen(FirebaseConfig::OnAdConfigFetched, OnAdConfigFetched);
    Listen(MotherAPI::onSettings,
           [](const SettingsResponse& reply) { SetInterstitialFrequency(reply.iadStart, reply.iadFreq); });
    Listen(GameMenu::onGameMenuStateChanged, [this](bool isOpen) { isMenuOpen = isOpen; });
    Listen(engine::DeviceLife::OnPause, [this] { SetPaused(true); });
    Listen(engine::DeviceLife::OnResume, [this] { SetPaused(false); });

    ListenToInterstitials();
    ListenToRewardedAds();
    Listen(client->OnBannerLoaded, [this] {
        bannerRequested = false;
        bannerLoaded = true;
    });
    Listen(client->OnBannerLoadFailed, [this] {
        bannerRequested = false;
        nextBannerRequest = engine::TheWorld().Now() + pauseAfterBannerFailure;
    });
}

void AdManager::OnStart() { CreateInterstitialTimer(); }

void AdManager::OnFrame() {
    CountDown();
    // A round can end while its win is still being counted up, or with a question to the player.
    if (isOfferDue && CanShowInterstitial() && ShowAds()) {
        isOfferDue = false;
        LoadInterstitialAdIfReady();
    }
    UpdateBanner();
}

void AdManager::LoginChanged() {
    const UserDetailsResponse& user = APIInterface::GetUser();
    showUserAds = user.IsAnonOrBasic() && !user.NoAds();
    if (!APIInterface::HasAccount()) Pacing().useTestingInterstitialValues = false;
    OnUserUpdatedPrivacySetting();
}

void AdManager::OnSceneLoaded(const std::string& scene, engine::SceneMode mode) {
    if (mode == engine::SceneMode::Add) return;
    isAtTable = !App::IsMotherScene(App::IndexOfScene(scene)) && !UIManagerState::IsRootScene(scene);
    isMenuOpen = isRoundRunning = isOfferDue = false;
    if (isAtTable && InterstitialTimerElapsed) CreateInterstitialTimer();
}

void AdManager::SetPaused(bool isPaused) {
    isInBackground = isPaused;
    client->SetPaused(isPaused);
}

void AdManager::OnUserUpdatedPrivacySetting() {
    if (!instance) return;
    const bool hasConsent = DataPrivacyInterface::PersonalisedAdsAllowed();
    instance->client->hasConsent = hasConsent;
    instance->client->doNotSell = hasConsent ? "false" : "true";
}

// Settings.

AdConfig AdManager::GetDefaultConfig() {
    const Settings& pacing = Pacing();
    const auto delay = static_cast<int>(pacing.InterstitialTimeDelay.count());
    return {pacing.InterstitialStart, pacing.InterstitialFrequency, pacing.RewardedAdPromptDelta, delay / 60,
            delay % 60};
}

void AdManager::OnAdConfigFetched(const AdConfig& config) {
    Settings& pacing = Pacing();
    pacing.adConfigFetched = true;
    pacing.InterstitialStart = config.adStart;
    pacing.InterstitialFrequency = config.adFrequency;
    pacing.RewardedAdPromptDelta = config.rewardedAdPromptDelta;
    pacing.InterstitialTimeDelay = CountdownOf(config.adDeltaMins, config.adDeltaSecs);
}

void AdManager::SetInterstitialFrequency(int start, int frequency) {
    Settings& pacing = Pacing();
    if (pacing.adConfigFetched || pacing.useTestingInterstitialValues) return;
    pacing.InterstitialStart = start;
    pacing.InterstitialFrequency = frequency;
}

void AdManager::ForceSetInterstitialFrequency(int start, int frequency, int rewardedAdPromptDelta) {
    Settings& pacing = Pacing();
    pacing.useTestingInterstitialValues = true;
    pacing.InterstitialStart = start;
    pacing.InterstitialFrequency = frequency;
    pacing.RewardedAdPromptDelta = rewardedAdPromptDelta;
}

void AdManager::SetInterstitialTimes(int minutes, int seconds) {
    Pacing().InterstitialTimeDelay = CountdownOf(minutes, seconds);
    if (instance) instance->CreateInterstitialTimer();
}

// Interstitials.

void AdManager::CreateInterstitialTimer() {
    InterstitialTimerElapsed = false;
    secondsLeft = static_cast<double>(Pacing().InterstitialTimeDelay.count());
    RequestInterstitial();
}

void AdManager::CountDown() {
    if (!secondsLeft || !isAtTable || isMenuOpen || isInBackground) return;
    *secondsLeft -= engine::TheWorld().FrameLength();
    if (*secondsLeft < requestAhead) RequestInterstitial();
    if (*secondsLeft > 0) return;
    secondsLeft.reset();
    InterstitialTimerElapsed = true;
    // On another device the player may have gone gold, or refused personalised adverts.
    if (showUserAds && APIInterface::IsUserLoggedIn()) UserAPI::PostUserDetailsRequest();
}

void AdManager::RequestInterstitial() {
    if (!interstitialReady && !std::exchange(interstitialRequested, true)) client->LoadInterstitial();
}

void AdManager::OnRoundBegins() {
    isRoundRunning = true;
    isOfferDue = false;
    // The last countdown has had its advert.
    if (!secondsLeft && !InterstitialTimerElapsed) CreateInterstitialTimer();
}

void AdManager::OnRoundEnded() {
    if (std::exchange(isRoundRunning, false)) isOfferDue = true;
}

void AdManager::LoadInterstitialAdIfReady() {
    if (!instance || !instance->showUserAds || !instance->InterstitialTimerElapsed) return;
    if (instance->interstitialActive) return engine::log::Info("Interstitial already active. Returning.");
    if (instance->interstitialReady)
        instance->ShowInterstitial();
    else
        instance->RequestInterstitial();
}

void AdManager::ShowInterstitial() {
    InterstitialTimerElapsed = false;
    if (interstitialsSinceRewardedAdReplacement >= Pacing().RewardedAdPromptDelta &&
        IsRewardedAdAvailable() && !PlayersClubManager::MaxRewardedAdsWatched()) {
        interstitialsSinceRewardedAdReplacement = 0;
        return Loader::LoadAdditiveScene(Loader::AdditiveSceneType::WatchRewardedAdPrompt);
    }
    interstitialReady = false;
    interstitialActive = true;
    client->ShowInterstitial();
}

void AdManager::ListenToInterstitials() {
    Listen(client->OnInterstitialReady, [this] {
        interstitialRequested = false;
        interstitialReady = true;
    });
    const auto failed = [this] { interstitialReady = interstitialRequested = interstitialActive = false; };
    Listen(client->OnInterstitialLoadFailed, failed);
    Listen(client->OnInterstitialShowFailed, failed);
    Listen(client->OnInterstitialClosed, [this] {
        ++interstitialsSinceRewardedAdReplacement;
        interstitialActive = false;
        RequestInterstitial();
    });
}

// Rewarded adverts.

bool AdManager::ShowRewardedAd(std::function<void()> onEarned, std::function<void()> onClosed,
                               std::function<void()> onFailed) {
    // Without the service the reward could not be recorded.
    if (!IsRewardedAdAvailable() || Connection::IsOffline()) {
        APIInterface::ShowUserAlert("A rewarded ad is not available at this time. Please try again soon.");
        return false;
    }
    instance->rewardedAdEarned = std::move(onEarned);
    instance->rewardedAdClosed = std::move(onClosed);
    instance->rewardedAdFailed = std::move(onFailed);
    instance->client->ShowRewarded();
    return true;
}

void AdManager::ListenToRewardedAds() {
    Listen(client->OnRewardedAvailabilityChanged,
           [](bool isAvailable) { rewardedAdAvailable.Raise(isAvailable); });
    Listen(client->OnRewarded, [this] { rewardedAdEarned(); });
    Listen(client->OnRewardedClosed, [this] { rewardedAdClosed(); });
    Listen(client->OnRewardedShowFailed, [this] { rewardedAdFailed(); });
}

// The banner.

bool AdManager::ShowAds() const { return showUserAds && !interstitialActive && !PanelObject::AnyActive(); }

// A table that no catalogue leads to has no strip below it for the banner to lie in.
bool AdManager::AreBannerAdsAllowed() const {
    return showUserAds && isAtTable && App::IsTablet() && Loader::ActiveGame() != Game::Null;
}

void AdManager::UpdateBanner() {
    // It stays as it is below an interstitial, which fades in.
    const bool isWanted = AreBannerAdsAllowed() && (interstitialActive ? adsVisible : ShowAds());
    if (isWanted && !bannerLoaded && engine::TheWorld().Now() >= nextBannerRequest &&
        !std::exchange(bannerRequested, true))
        client->LoadBanner();
    const bool isVisible = isWanted && bannerLoaded;
    if (std::exchange(adsVisible, isVisible) == isVisible) return;
    client->SetBannerShown(isVisible);
    BannerLoaded.Raise(isVisible);
}

}  // namespace casino
