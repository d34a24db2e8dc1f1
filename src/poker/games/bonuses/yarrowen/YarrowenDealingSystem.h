// Yarrowen's dealer. Every hand with a deal bet is dealt cards of its own, which are taken away again for the
// draw. Each result has a sound, on the deal and on the draw.
#pragma once

#include "poker/features/manyhands/KM100_DealingSystem.h"

namespace casino::poker {

class YarrowenDealingSystem : public KM100_DealingSystem {
public:
    YarrowenDealingSystem() { bDealToAllHands = true; }

    void BeginDrawing() override;
    void PlayDealWinSound(int iHandIndex, HandResultType result) override;

protected:
    float GetTimePerCard() const override;
};

}  // namespace casino::poker
