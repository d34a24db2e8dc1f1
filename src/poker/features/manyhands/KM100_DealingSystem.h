// A dealer that chooses the sound of a drawn hand by its result, not by its number.
#pragma once

#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class KM100_DealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType result) override {
        ResultSounds::PlayWinOrLossForHand(iHandIndex, result);
    }
};

}  // namespace casino::poker
