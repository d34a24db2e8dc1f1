#include "poker/features/manyhands/KM100_GameStateManagerBehaviour.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_GameStateManagerBehaviour);

}  // namespace casino::poker
