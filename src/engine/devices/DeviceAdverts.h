// Stands in for an advertising network. It shows the adverts that its scene lists: as a banner, as a whole
// screen that closes after some seconds, or as a clip that earns a reward when it is watched to its end. Its
// events come in a later frame than the call that causes them.
#pragma once

#include "engine/core/Component.h"
#include "engine/core/RunState.h"
#include "engine/devices/AdvertFace.h"
#include "engine/ui/Button.h"
#include "engine/ui/ProgressBar.h"

namespace engine {

// What the network has to offer. Set it to see the app without adverts, or with broken ones.
enum class AdvertSupply : uint8_t { Plenty, Nothing, FailsToShow };
inline AdvertSupply& TheAdvertSupply() { return RunState<AdvertSupply>(); }

class DeviceAdverts : public Component {
public:
    Event<> OnInterstitialReady, OnInterstitialLoadFailed, OnInterstitialShowFailed, OnInterstitialClosed;
    Event<bool> OnRewardedAvailabilityChanged;
    Event<> OnRewardedShowFailed, OnRewarded, OnRewardedClosed;
    Event<> OnBannerLoaded, OnBannerLoadFailed;

    // What the player allows. It changes nothing here: these adverts are the same for everybody.
    bool hasConsent = false;
    std::string doNotSell = "true";

    void LoadInterstitial() { interstitialLoad = loadSeconds; }
    void ShowInterstitial();

    bool IsRewardedAvailable() const { return isRewardedAvailable; }
    void ShowRewarded();

    void LoadBanner() { bannerLoad = loadSeconds; }
    void SetBannerShown(bool isShown);

    // For when nobody sees the app: the advert on the screen stops until the pause is over.
    void SetPaused(bool paused) { isPaused = paused; }

protected:
    void Describe(Fields& fields) override;
    void OnEnable() override;
    void OnFrame() override;

private:
    static constexpr double loadSeconds = 0.5;

    static bool HasSupply();
    bool CanShow() const;
    Routine PlayInterstitial();
    Routine PlayRewarded();
    // Fills the screen for `seconds`, unless the player closes it, which they may after `skippableAfter`.
    Routine Play(double seconds, double skippableAfter, int adverts, std::string note);
    void ShowNext(AdvertFace& face);

    std::vector<std::string> pictures, titles, slogans;
    Ref<SceneObject> screen;
    Ref<AdvertFace> screenFace, banner;
    Ref<Button> closeButton;
    Ref<Label> noteText;
    Ref<ProgressBar> progress;

    double interstitialLoad = 0, bannerLoad = 0;  // seconds until the answer; 0: nothing is asked for
    bool isInterstitialLoaded = false, isRewardedAvailable = false;
    bool wasSkipped = false, isPaused = false;
    size_t nextAdvert = 0;
};

}  // namespace engine
