#include "poker/framework/pays/CustomPaytableWithInsertions.h"

#include "engine/core/Fields.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(CustomPaytableWithInsertions);

void CustomPaytableWithInsertions::Describe(engine::Fields& fields) {
    CustomPaytable::Describe(fields);
    fields("insertions", standardPaytableInsertions)("dealInsertions", dealPaytableInsertions);
    fields("bonusInsertions", bonusPaytableInsertions);
}

void CustomPaytableWithInsertions::SetValues() {
    CustomPaytable::SetValues();
    const auto Insert = [](GameFamily from, Rows insertions, std::vector<PaytableValue>& rows) {
        if (!GetPaytable(from).empty()) rows.insert(rows.begin(), insertions.begin(), insertions.end());
    };
    Insert(family, standardPaytableInsertions, paytableValues);
    if (useDealFamily) Insert(dealFamily, dealPaytableInsertions, dealPaytableValues);
    if (useBonusFamily) Insert(bonusFamily, bonusPaytableInsertions, bonusPaytableValues);
    applyMaxBetBonusFix = true;
}

}  // namespace casino::poker
