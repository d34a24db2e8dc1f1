#include "poker/framework/bets/SplitBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(SplitBettingSystemInterfaceBehaviour);

}  // namespace casino::poker
