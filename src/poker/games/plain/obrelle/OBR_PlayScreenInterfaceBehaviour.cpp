#include "poker/games/plain/obrelle/OBR_PlayScreenInterfaceBehaviour.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_PlayScreenInterfaceBehaviour);

}  // namespace casino::poker
