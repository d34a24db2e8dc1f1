// Vantrel's dealer and its hands. The draw goes on under a pause; a win that was held
// whole has a clip of its own, and the roll-up waits for it.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class VantrelDealingSystem : public DealingSystem {
public:
    void PlayWinSound(int iHandIndex, HandResultType Result) override;

protected:
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
    bool MayRollUp() const override;
};

class VantrelHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override;
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

}  // namespace casino::poker
