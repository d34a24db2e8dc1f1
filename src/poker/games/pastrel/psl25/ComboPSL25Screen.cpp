#include "poker/games/pastrel/psl25/ComboPSL25Screen.h"

namespace casino::poker {

REGISTER_COMPONENT(ComboPSL25Screen);

}  // namespace casino::poker
