#include "poker/games/plain/obrelle/OBR_PlayScreenInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_PlayScreenInterfaceBehaviour);

}  // namespace casino::poker
