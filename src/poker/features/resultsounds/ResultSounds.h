// The sounds of a table on which each result of the draw has a clip of its own.
#pragma once

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

class ResultSounds : public AudioManagerBehaviour {
public:
    // Nothing for a result without a clip.
    static void PlayWinSoundFromResult(HandResultType result);
    static void PlayLooseSound();
    // For the dealer's PlayWinSound. The last hand is silent, since the roll-up follows it at once.
    static void PlayForHand(int iHandIndex, HandResultType result);

protected:
    void Describe(engine::Fields& fields) override;
    void OnStart() override;

private:
    std::string winClipName;  // followed by 1 for the best result, up to 14
    std::vector<std::string> winClips;
    std::string looseClip = "hand-miss";
};

}  // namespace casino::poker
