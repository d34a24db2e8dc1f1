// The sounds of a game with many hands: a clip for each result, and for each step of the bet.
#pragma once

#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

class KM100_AudioManagerBehaviour : public ResultSounds {
public:
    KM100_AudioManagerBehaviour();

    static void PlayBetPerHand(int bet);
    static void PlaySelectHands(int hands);

protected:
    std::vector<std::string> BetPerHandClips = Numbered("many-bet-", 1, 7);
    std::string HandsOneClip = "many-hands-one", HandsOtherClip = "many-hands-more";
};

}  // namespace casino::poker
