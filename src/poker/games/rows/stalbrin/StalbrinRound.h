// Stalbrin's bet, its hands and their evaluator.
#pragma once

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"
#include "poker/framework/dealing/EvalManagerBehaviour.h"
#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

// Above the maximum all hands climb two bonus levels together; the ladder knows only the higher one.
class StalbrinBetSystem : public InitialSplitBetBettingSystem {
public:
    using BettingSystem::IsBonusBetActive;

    BetLadder Ladder() const override;
    bool IsBonusBetActive(int hand) const override { return GetBonusBet(hand) > 0; }
    // 0 without a bonus bet, then 1 and 2.
    int GetBonusLevel() const { return IsMaxBet() ? 2 : IsBonusBetActive(0) ? 1 : 0; }

protected:
    Bet NextBet(BetButton button, const Bet& from) const override;
    void PlaySoundForBet(BetButton button) override;
};

// A hand that is paid for its whole stake, which tells the bonus levels apart.
class StalbrinHand : public Hand {
public:
    int PayFor(HandResultType result) const override;
};

// A dealt hand that pays 6000 ends the round as a royal flush does, and so do four aces with a 2, 3 or 4.
class StalbrinEvalManager : public EvalManagerBehaviour {
protected:
    Category GetPCat(HandResultType H, bool& Unbeatable) override;
};

}  // namespace casino::poker
