#include "poker/features/manyhands/KM100_GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_GameStateManagerBehaviour);

}  // namespace casino::poker
