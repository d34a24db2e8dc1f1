// A bet panel for a game's own bet model, of whatever type.
#pragma once

#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class NoSplitBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
protected:
    bool Serves(BettingSystem::BetSystemType) const override { return true; }
};

}  // namespace casino::poker
