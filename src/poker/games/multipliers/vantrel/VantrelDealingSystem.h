// Vantrel's dealer and its hands. The draw goes on during a pause; a win that was held whole has a clip of
// its own, and the roll-up waits for it.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

class VantrelDealingSystem : public AllHeldDealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
};

class VantrelHand : public AllHeldHand {
protected:
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

}  // namespace casino::poker
