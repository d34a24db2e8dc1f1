// Deals every hand with a deal bet cards of its own, turns those away again for the draw, and sounds each
// result of both.
#pragma once

#include "poker/features/manyhands/KM100_DealingSystem.h"

namespace casino::poker {

class YarrowenDealingSystem : public KM100_DealingSystem {
public:
    YarrowenDealingSystem() { bDealToAllHands = true; }

    void BeginDrawing() override;
    void PlayDealWinSound(int iHandIndex, HandResultType result) override;
};

}  // namespace casino::poker
