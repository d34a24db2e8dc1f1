// Ibrandel's evaluator, hand, dealer and bet, which have their own top award, pauses and sounds.
#pragma once

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"

namespace casino::poker {

// At the full bet in Double Double Bonus, no draw can better four aces with a kicker.
class IbrandelEvalManager : public EvalManagerBehaviour {
protected:
    Category GetPCat(HandResultType H, bool& Unbeatable) override;
};

class IbrandelHand : public Hand {
protected:
    void PlayResultSound(HandResultType result) override;
};

// The dealer. It gives the clip of each win time to play, before the next hand and before the roll-up.
class IbrandelDealingSystem : public DealingSystem {
public:
    void BeginDealing() override;
    void PlayWinSound(int iHandIndex, HandResultType Result) override;
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;

protected:
    bool MayStep() const override { return IsDrawing() || DealingSystem::MayStep(); }
    void RoyalFlushDealt(HandResultType HandResult) override;
    void SetStateCollectWinnings() override;
    bool MayRollUp() const override;

private:
    static constexpr double usualWait = 1, dealWinWait = 3.5;  // seconds

    engine::Routine PauseAfterWin();

    double waitTime = usualWait, rollUpFrom = 0;
};

class IbrandelInitialSplitBetBettingSystem : public InitialSplitBetBettingSystem {
protected:
    void PlaySoundForBet(BetButton button) override;
};

}  // namespace casino::poker
