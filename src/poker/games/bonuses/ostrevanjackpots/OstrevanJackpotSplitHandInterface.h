// The view of a hand with a prize wheel: it offers the spin, shows it, and keeps the prize beside the cards.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanSplitHandInterfaceBehaviour.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWheel.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotWinSegment.h"

namespace casino::poker {

class OstrevanJackpotSplitHandInterface : public OstrevanSplitHandInterfaceBehaviour {
public:
    void ActivateWheel();
    void DeactivateWheel() { SlideWheel(false); }
    void SetJackpotButtonInteractable(bool isInteractable) { spinButton->SetInteractable(isInteractable); }
    // Clears the last spin away: its prize, and the wheel.
    void HideWinningSegmentBackground();

    void ForceJackpotOnNextRound() { wheel->forcedValue.Force(jackpots::winVals.front()); }
    void ClearForcedJackpot() { wheel->forcedValue.Clear(); }

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    bool IsBonusResult(HandResultType result) const override;

private:
    void JackpotSpinPressed();
    engine::Routine SpinAndPay();
    void ReviewWheel();
    // The wheel and the hand's result take turns.
    void SlideWheel(bool reveal);
    void HideWheelAfterDelay(float seconds);

    engine::Ref<OstrevanJackpotWheel> wheel;
    engine::Ref<OstrevanJackpotWinSegment> winDisplaySegment;
    engine::Ref<engine::Button> spinButton;
    engine::DelayedCall hiding;
};

}  // namespace casino::poker
