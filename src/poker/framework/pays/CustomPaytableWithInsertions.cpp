#include "poker/framework/pays/CustomPaytableWithInsertions.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(CustomPaytableWithInsertions);

void CustomPaytableWithInsertions::Describe(engine::Fields& fields) {
    CustomPaytable::Describe(fields);
    fields("insertions", standardPaytableInsertions)("dealInsertions", dealPaytableInsertions);
    fields("bonusInsertions", bonusPaytableInsertions);
}

void CustomPaytableWithInsertions::SetValues() {
    CustomPaytable::SetValues();
    const auto Insert = [this](PaytableType type, Rows insertions) {
        if (insertions.empty() || (useCustomValues && type == overrideType)) return;
        std::vector<PaytableValue>& rows = OwnRows(type);
        rows.insert(rows.begin(), insertions.begin(), insertions.end());
    };
    Insert(PaytableType::Deal, dealPaytableInsertions);
    Insert(PaytableType::Bonus, bonusPaytableInsertions);
    Insert(PaytableType::Standard, standardPaytableInsertions);
    applyMaxBetBonusFix = true;
}

}  // namespace casino::poker
