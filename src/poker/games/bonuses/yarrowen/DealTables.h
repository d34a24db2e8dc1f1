// What five cards pay as they are dealt, from a pair of queens up, in each game type that Yarrowen offers.
#pragma once

#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/paytables/PaytableValue.h"

namespace casino::poker {

// The rows are in the order in which a hand is tested; there are none for a type that is not offered.
std::span<const PaytableValue> GetDealTable(GameType type);

}  // namespace casino::poker
