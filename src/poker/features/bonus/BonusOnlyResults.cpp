#include "poker/features/bonus/BonusOnlyResults.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

bool IsBonusOnlyResult(HandResultType result) {
    return result != HandResultType::Nothing &&
           !GameStateManagerBehaviour::GetActivePaytable()->ContainsCategory(result);
}

std::vector<HandResultType> BonusOnlyResultsOf(const Paytable& paytable) {
    std::vector<HandResultType> results;
    for (const PaytableValue& row : paytable.GetValues(PaytableType::Bonus))
        if (!paytable.ContainsCategory(row.eval)) results.push_back(row.eval);
    return results;
}

}  // namespace casino::poker
