// The wins that a pay table has only with the bonus bet.
#pragma once

#include <vector>

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

// Whether the result is such a win on the active pay table.
bool IsBonusOnlyResult(HandResultType result);
// All such wins of a pay table, in the order of its bonus rows.
std::vector<HandResultType> BonusOnlyResultsOf(const Paytable& paytable);

}  // namespace casino::poker
