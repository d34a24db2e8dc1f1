#include "poker/framework/bets/NoSplitBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(NoSplitBettingSystemInterfaceBehaviour);

}  // namespace casino::poker
