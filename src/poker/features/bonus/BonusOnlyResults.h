// The wins that a pay table has only with the bonus bet.
#pragma once

#include <vector>

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

// On the active table.
bool IsBonusOnlyResult(HandResultType result);
// In the order of the bonus rows.
std::vector<HandResultType> BonusOnlyResultsOf(const Paytable& paytable);

}  // namespace casino::poker
