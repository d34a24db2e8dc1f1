// The panel of a line game: select lines, bet per line, and where it has them select hands and bet max.
#pragma once

#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class BasicBetLineHandBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
protected:
    bool Serves(BettingSystem::BetSystemType type) const override {
        return type == BettingSystem::BetSystemType::Lines_Hands_Bet;
    }
};

}  // namespace casino::poker
