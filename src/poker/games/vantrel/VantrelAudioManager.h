// Vantrel's own sounds, on three voices: a clip ends the last one of its kind.
#pragma once

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class VantrelAudioManager : public AudioManagerBehaviour {
public:
    // The scene's.
    static VantrelAudioManager& Get() { return dynamic_cast<VantrelAudioManager&>(*instance); }

    void PlayDealtWinAllHeld() { PlayOn(dealtWinAllHeldSource, "vantrel-all-held"); }
    void PlayMultiplierAppears() { PlayOn(multiSource, "vantrel-appears"); }
    void PlayMultiplierIncrease() { PlayOn(multiSource, "vantrel-increase"); }
    void PlayMultiplierSlide(int multi);
    void PlayWinSound(bool hasMulti) {
        PlayOn(winSource, hasMulti ? "vantrel-win-multiplied" : "vantrel-win");
    }
    void PlayWinSound(int hand) = delete;
    // The roll-up waits for them.
    bool preRollupSoundsPlaying() const;

protected:
    void StopAllInternal() override;

private:
    engine::Voice dealtWinAllHeldSource, multiSource, winSource;
};

}  // namespace casino::poker
