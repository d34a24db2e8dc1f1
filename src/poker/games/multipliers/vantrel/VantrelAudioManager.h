// Vantrel's own sounds, on two voices: a clip ends the last one of its kind.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class VantrelAudioManager : public ResultSounds {
public:
    VantrelAudioManager() { allHeldClip = "vantrel-all-held"; }
    // The sounds of the open scene.
    static VantrelAudioManager& Get() { return dynamic_cast<VantrelAudioManager&>(*instance); }

    void PlayMultiplierAppears() { PlayOn(multiSource, "vantrel-appears"); }
    void PlayMultiplierIncrease() { PlayOn(multiSource, "vantrel-increase"); }
    void PlayMultiplierSlide(int multi);
    void PlayWinSound(bool hasMulti) {
        PlayOn(winSource, hasMulti ? "vantrel-win-multiplied" : "vantrel-win");
    }
    void PlayWinSound(int hand) = delete;

protected:
    void StopAllInternal() override;

private:
    engine::Voice multiSource, winSource;
};

}  // namespace casino::poker
