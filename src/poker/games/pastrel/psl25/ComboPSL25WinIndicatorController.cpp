#include "poker/games/pastrel/psl25/ComboPSL25WinIndicatorController.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(ComboPSL25WinIndicatorController);

}  // namespace casino::poker
