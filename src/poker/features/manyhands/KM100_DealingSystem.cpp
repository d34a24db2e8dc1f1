#include "poker/features/manyhands/KM100_DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_DealingSystem);

}  // namespace casino::poker
