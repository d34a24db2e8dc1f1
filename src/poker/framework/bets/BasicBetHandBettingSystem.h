// One bet for many hands: one button chooses how many play, another what each of them bets. Only bet max adds
// the bonus bet.
#pragma once

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

class BasicBetHandBettingSystem : public BettingSystem {
public:
    BetSystemType GetBetSystemType() const override { return BetSystemType::Hands_Bet; }
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
