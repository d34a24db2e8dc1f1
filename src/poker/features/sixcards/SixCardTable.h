// What else the games with an extra card have in common: their bets, their sounds, and a draw that lets the
// sound of each win end before it goes on.
#pragma once

#include "poker/features/sounds/AllHeldWin.h"
#include "poker/features/sounds/ResultSounds.h"
#include "poker/framework/bets/RisingBettingSystem.h"

namespace casino::poker {

class SixCardBettingSystem : public RisingBettingSystem {
public:
    BetSystemType GetBetSystemType() const override { return BetSystemType::Hands_Bet; }
    BetLadder Ladder() const override;
};

// Result sounds in which the clips of six-card results follow the fourteen others.
class SixCardSounds : public ResultSounds {
protected:
    void Describe(engine::Fields& fields) override;
    int GetClipIndex(HandResultType result, GameType type) const override;

private:
    int otherResultsClip = 0;  // the index for a result without a clip of its own
};

class SixCardDealingSystem : public AllHeldDealingSystem {
protected:
    static bool IsBonusOn() { return BettingSystem::instance->EveryHandHasBonus(); }
    // Whether the clip of an earlier hand's win is still playing.
    bool IsHearingWin() const;

    bool MayStep() const override { return DealingSystem::MayStep() && !IsHearingWin(); }
    // A win of the last hand gets a moment of its own first.
    void SetStateCollectWinnings() override;

private:
    engine::Routine LingerOnLastWin();
};

}  // namespace casino::poker
