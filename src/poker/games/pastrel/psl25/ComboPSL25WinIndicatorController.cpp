#include "poker/games/pastrel/psl25/ComboPSL25WinIndicatorController.h"

namespace casino::poker {

REGISTER_COMPONENT(ComboPSL25WinIndicatorController);

}  // namespace casino::poker
