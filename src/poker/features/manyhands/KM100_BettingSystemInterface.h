// The bet buttons of a game with many hands, where their number can be changed at any bet.
#pragma once

#include "poker/framework/bets/BasicBetHandBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class KM100_BettingSystemInterface : public BasicBetHandBettingSystemInterfaceBehaviour {
public:
    KM100_BettingSystemInterface() { disableSelectHandsOnBetUp = false; }
};

}  // namespace casino::poker
