// A dealer who lays the five cards down one by one at every speed, and even while the game is paused.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class OBR_DealingSystem : public DealingSystem {
public:
    void PlayDealWinSound(int iHandIndex, HandResultType result) override;

protected:
    bool MayStep() const override { return IsDealing() || DealingSystem::MayStep(); }
    float GetTimePerCard() const override;
};

}  // namespace casino::poker
