#include "poker/features/manyhands/KM100_BettingSystemInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_BettingSystemInterface);

}  // namespace casino::poker
