#include "poker/features/manyhands/KM100_PlayScreenBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_PlayScreenBehaviour);

}  // namespace casino::poker
