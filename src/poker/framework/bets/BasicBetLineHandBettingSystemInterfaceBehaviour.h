// The bet panel of a line game, with the buttons select lines and bet per line, and in some scenes also
// select hands and bet max.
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
