#include "poker/games/plain/obrelle/OBR_SplitBettingSystemInterfaceBehaviour.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_SplitBettingSystemInterfaceBehaviour);

}  // namespace casino::poker
