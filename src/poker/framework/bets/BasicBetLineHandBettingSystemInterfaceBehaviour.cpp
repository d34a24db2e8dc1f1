#include "poker/framework/bets/BasicBetLineHandBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BasicBetLineHandBettingSystemInterfaceBehaviour);

}  // namespace casino::poker
