// One bet for many hands, beginning with one of them. The bet button first brings all hands in, and climbs on
// to the bonus bet, which can come with a fixed stake.
#pragma once

#include "poker/framework/bets/BasicBetHandBettingSystem.h"

namespace casino::poker {

class ComplexBetHandBettingSystem : public BasicBetHandBettingSystem {
public:
    int FixedBonusBet = 0;

    BetLadder Ladder() const override;

protected:
    void Describe(engine::Fields& fields) override;
};

}  // namespace casino::poker
