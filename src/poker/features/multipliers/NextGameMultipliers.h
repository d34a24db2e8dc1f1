// The multiplier that a result earns for the next game, in Zephrin and in the games that borrow its rows.
#pragma once

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// 1 where it earns none. Ten hands, five, and any other number have a column each.
int ZephrinMultiplier(GameFamily family, int handCount, HandResultType result);

}  // namespace casino::poker
