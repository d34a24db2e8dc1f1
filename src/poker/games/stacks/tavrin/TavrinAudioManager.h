// Tavrin's sounds: a clip for each kind of win, in a row or in a column, and two for the multiplier.
#pragma once

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class TavrinAudioManager : public AudioManagerBehaviour {
public:
    TavrinAudioManager() { useEvalWinSounds = true; }

    // At the fastest speed, no win is heard after a better one of the same game.
    void PlayEvalWinSound(HandResultType result) override;
    void PlayMultiplierSound(int multiplier) const {
        PlayClip(multiplier == 5 ? multiplierFiveSound : multiplierSound);
    }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    std::string winSounds;  // followed by a result's grade, or by "sixes", "four-deuces" or "five-deuces"
    std::string multiplierSound, multiplierFiveSound;
    HandResultType playingResult = HandResultType::Nothing;
    engine::Voice winVoice;
};

}  // namespace casino::poker
