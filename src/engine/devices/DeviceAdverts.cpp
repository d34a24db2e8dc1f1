#include "engine/devices/DeviceAdverts.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceNetwork.h"

namespace engine {

// Keeps Escape from what lies under an advert: it presses the advert's own button, once that shows.
class AdvertScreen : public Touchable {
protected:
    void Describe(Fields& fields) override { fields("closeButton", closeButton); }
    bool OnKey(std::string_view name) override {
        if (!IsBackKey(name)) return false;
        if (closeButton->IsAlive()) closeButton->Click();
        return true;
    }

private:
    Ref<Button> closeButton;
};

REGISTER_COMPONENT(AdvertScreen);
REGISTER_COMPONENT(DeviceAdverts);

namespace {

// True in the frame in which the time runs out.
bool RunsOut(double& seconds) {
    if (seconds == 0) return false;
    seconds = std::max(0.0, seconds - TheWorld().FrameLength());
    return seconds == 0;
}

}  // namespace

void DeviceAdverts::Describe(Fields& fields) {
    fields("pictures", pictures)("titles", titles)("slogans", slogans);
    fields("screen", screen)("screenFace", screenFace)("banner", banner);
    fields("closeButton", closeButton)("noteText", noteText)("progress", progress);
}

void DeviceAdverts::OnEnable() {
    Listen(closeButton->OnClick, [this] { wasSkipped = true; });
}

bool DeviceAdverts::HasSupply() {
    return TheAdvertSupply() != AdvertSupply::Nothing && TheNetwork().isPluggedIn;
}

bool DeviceAdverts::CanShow() const {
    return TheAdvertSupply() != AdvertSupply::FailsToShow && !screen->IsActive();
}

void DeviceAdverts::OnFrame() {
    if (RunsOut(interstitialLoad)) {
        isInterstitialLoaded = HasSupply();
        (isInterstitialLoaded ? OnInterstitialReady : OnInterstitialLoadFailed).Raise();
    }
    if (RunsOut(bannerLoad)) (HasSupply() ? OnBannerLoaded : OnBannerLoadFailed).Raise();
    const bool isAvailable = HasSupply() && !screen->IsActive();
    if (std::exchange(isRewardedAvailable, isAvailable) != isAvailable)
        OnRewardedAvailabilityChanged.Raise(isAvailable);
}

void DeviceAdverts::ShowInterstitial() { Start(PlayInterstitial()); }
void DeviceAdverts::ShowRewarded() { Start(PlayRewarded()); }

Routine DeviceAdverts::PlayInterstitial() {
    if (!std::exchange(isInterstitialLoaded, false) || !CanShow()) {
        co_await NextFrame();
        co_return OnInterstitialShowFailed.Raise();
    }
    // It comes by itself after a round, and the player still sees how that has ended. Touches are taken at once.
    screen->alpha = 0.01f;
    FadeTo(*screen, 1, 0.8f).Ease(Ease::InCubic);
    co_await Play(6, 2, 1, "Your game goes on in a moment");
    if (banner->Object().IsActive()) ShowNext(*banner);  // each advert brings a new banner
    OnInterstitialClosed.Raise();
}

Routine DeviceAdverts::PlayRewarded() {
    if (!isRewardedAvailable || !CanShow()) {
        co_await NextFrame();
        co_return OnRewardedShowFailed.Raise();
    }
    co_await Play(7.5, 1, 3, "Watch to the end for your reward");
    if (!wasSkipped) OnRewarded.Raise();
    OnRewardedClosed.Raise();
}

Routine DeviceAdverts::Play(double seconds, double skippableAfter, int adverts, std::string note) {
    wasSkipped = false;
    noteText->SetText(note);
    screen->SetActive(true);
    int shown = 0;
    for (double time = 0; time < seconds && !wasSkipped; time += isPaused ? 0 : TheWorld().FrameLength()) {
        if (time >= shown * seconds / adverts) {
            ShowNext(*screenFace);
            ++shown;
        }
        closeButton->Object().SetActive(time >= skippableAfter);
        progress->SetValue(static_cast<float>(time / seconds));
        co_await NextFrame();
    }
    screen->SetActive(false);
}

void DeviceAdverts::SetBannerShown(bool isShown) {
    if (isShown && !banner->Object().IsActive()) ShowNext(*banner);
    banner->Object().SetActive(isShown);
}

void DeviceAdverts::ShowNext(AdvertFace& face) {
    const size_t index = nextAdvert++ % pictures.size();
    face.Show(pictures.at(index), titles.at(index), slogans.at(index));
}

}  // namespace engine
