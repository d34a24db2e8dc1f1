// Every hand has a bet of its own, built up coin by coin. When the last hand has the maximum and its bonus,
// the game deals by itself.
#pragma once

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

class SplitBetBettingSystem : public BettingSystem {
public:
    bool BonusBetCanBeAppliedSeparately = true;  // bet one adds it hand by hand

    BetSystemType GetBetSystemType() const override { return BetSystemType::SplitBet; }
    BetLadder Ladder() const override;

protected:
    void Describe(engine::Fields& fields) override;
};

}  // namespace casino::poker
