// Ostrevan's dealer. It plays a clip for the result of every hand, goes on drawing while the game is paused,
// and lets the fanfare of a hand that was held whole end before the win is counted.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

class OstrevanDealingSystem : public AllHeldDealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
};

}  // namespace casino::poker
