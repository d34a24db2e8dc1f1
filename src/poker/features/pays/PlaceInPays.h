// Where a result stands in a pay table, for games that count its rows.
#pragma once

#include <optional>

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

// 0 for the first of the plain rows; nothing for a result that has none.
std::optional<int> PlaceInPays(const Paytable& paytable, HandResultType result);

}  // namespace casino::poker
