// What a dealt hand adds to Dorsenne's three waiting boxes, and what a box can hold.
#pragma once

#include <array>
#include <span>

#include "poker/cards/HandResultType.h"

namespace casino::poker::dorsenne {

// For the next game, the one after it, and the third.
using Additions = std::array<int, 3>;

// A box can hold 1 to 6, and 10.
constexpr int Raised(int box, int addition) { return box + addition < 7 ? box + addition : 10; }

// For a pair of sixes up to tens, which no table pays.
Additions ForLowPair(bool areDeucesWild);
// Also for two pair and a high pair where the table does not pay them.
Additions ForResult(HandResultType result, bool areDeucesWild);
// By the result, or where that is Nothing by the pairs among the five evaluation codes.
Additions ForDeal(HandResultType result, std::span<const int> cards, bool areDeucesWild);

}  // namespace casino::poker::dorsenne
