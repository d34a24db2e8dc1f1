// Decides when guests and basic members see adverts. A countdown runs while they are at a table; once it has
// elapsed, an interstitial comes between two rounds, and now and then the offer of a rewarded advert in its
// place. Tablets also show a banner. A subclass follows the rounds of its kind of game.
#pragma once

#include <chrono>

#include "engine/core/Component.h"
#include "engine/core/RunState.h"
#include "engine/devices/DeviceAdverts.h"
#include "engine/scene/Scenes.h"
#include "services/adverts/AdConfig.h"

namespace casino {

class AdManager : public engine::Component {
public:
    struct Settings {
        // These two are only passed on: they pace nothing.
        int InterstitialStart = 250, InterstitialFrequency = 50;
        // After this many interstitials the offer of a rewarded advert takes the place of one.
        int RewardedAdPromptDelta = 5;
        std::chrono::seconds InterstitialTimeDelay{150};
        // The service's settings count only while both of these are false.
        bool adConfigFetched = false, useTestingInterstitialValues = false;
    };

    static inline engine::Ref<AdManager> instance;
    // The banner has come, or gone.
    static inline engine::Event<bool> BannerLoaded;
    static inline engine::Event<bool> rewardedAdAvailable;

    // Whether the table has a banner. A dialog only hides it for a while.
    static bool HasBanner() { return instance && instance->bannerLoaded && instance->AreBannerAdsAllowed(); }
    static Settings& Pacing() { return engine::RunState<Settings>(); }
    static AdConfig GetDefaultConfig();
    // A countdown that is already running keeps its length.
    static void OnAdConfigFetched(const AdConfig& config);
    static void SetInterstitialFrequency(int start, int frequency);
    static void ForceSetInterstitialFrequency(int start, int frequency, int rewardedAdPromptDelta);
    // Starts a new countdown.
    static void SetInterstitialTimes(int minutes, int seconds);

    static void LoadInterstitialAdIfReady();

    static bool IsRewardedAdAvailable() { return instance && instance->client->IsRewardedAvailable(); }
    // False when there is none to show: then no handler is called.
    static bool ShowRewardedAd(std::function<void()> onEarned, std::function<void()> onClosed,
                               std::function<void()> onFailed);

    static void OnUserUpdatedPrivacySetting();

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;
    void OnFrame() override;

    // The game waits for the player to begin a round.
    virtual bool CanShowInterstitial() const = 0;
    void OnRoundBegins();
    void OnRoundEnded();

private:
    void ListenToInterstitials();
    void ListenToRewardedAds();
    void LoginChanged();
    void OnSceneLoaded(const std::string& scene, engine::SceneMode mode);
    void SetPaused(bool isPaused);

    void CreateInterstitialTimer();
    void CountDown();
    void RequestInterstitial();
    void ShowInterstitial();

    bool ShowAds() const;
    bool AreBannerAdsAllowed() const;
    void UpdateBanner();

    engine::Ref<engine::DeviceAdverts> client;
    bool showUserAds = true;
    bool isAtTable = false, isMenuOpen = false, isInBackground = false;

    std::optional<double> secondsLeft;  // while the countdown runs
    bool InterstitialTimerElapsed = false;
    bool isRoundRunning = false;
    bool isOfferDue = false;  // an advert may follow the round that has ended
    bool interstitialRequested = false, interstitialReady = false, interstitialActive = false;
    int interstitialsSinceRewardedAdReplacement = 0;

    bool bannerRequested = false, bannerLoaded = false, adsVisible = false;
    double nextBannerRequest = 0;

    std::function<void()> rewardedAdEarned, rewardedAdClosed, rewardedAdFailed;
};

}  // namespace casino
