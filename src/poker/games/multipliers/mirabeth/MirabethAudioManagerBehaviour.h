// Mirabeth's sounds, those of a music box: a clip for each result, and a rising one for each multiplier.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class MirabethAudioManagerBehaviour : public ResultSounds {
public:
    MirabethAudioManagerBehaviour();

    // Plays a multiplier's clip only if none as high has been heard since the deal or the draw began. Returns
    // whether it has played.
    static bool PlayHighestMultiplier(int multiplier);

protected:
    void OnEnable() override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    void ResetMultiplierSounds() { lastMultiplier = 1; }
    void OnDrawBegins();

    int lastMultiplier = 1;
    engine::Voice multiplierVoice;
};

}  // namespace casino::poker
