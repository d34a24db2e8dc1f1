// What Brastow's wheel awards, and how often.
#pragma once

#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/games/wheels/cindrel/CindrelDealingSystem.h"

namespace casino::poker {

// The other awards are credits.
constexpr bool IsMultiplierAward(int award) { return award <= 20; }

// In the order of the segments. Throws for a table that has no weights for that number of hands.
std::vector<WheelPrize> BrastowAwards(GameFamily family, int hands);

}  // namespace casino::poker
