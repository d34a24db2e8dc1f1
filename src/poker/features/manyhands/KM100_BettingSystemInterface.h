// The bet buttons of a game with many hands. The player can change the number of hands at any bet.
#pragma once

#include "poker/framework/bets/BasicBetHandBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class KM100_BettingSystemInterface : public BasicBetHandBettingSystemInterfaceBehaviour {
public:
    KM100_BettingSystemInterface() { disableSelectHandsOnBetUp = false; }
};

}  // namespace casino::poker
