#include "poker/games/plain/obrelle/OBR_SplitBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_SplitBettingSystemInterfaceBehaviour);

}  // namespace casino::poker
