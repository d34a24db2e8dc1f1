// The panel of the split-bet models: bet one, bet all hands, bet max.
#pragma once

#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class SplitBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
protected:
    bool Serves(BettingSystem::BetSystemType type) const override {
        return type == BettingSystem::BetSystemType::SplitBet;
    }
};

}  // namespace casino::poker
