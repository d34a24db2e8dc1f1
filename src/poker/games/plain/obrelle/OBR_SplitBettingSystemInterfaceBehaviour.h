// Obrelle's bet panel, to which its scene gives only bet one and bet max.
#pragma once

#include "poker/framework/bets/SplitBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class OBR_SplitBettingSystemInterfaceBehaviour : public SplitBettingSystemInterfaceBehaviour {};

}  // namespace casino::poker
