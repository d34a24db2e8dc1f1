#include "poker/features/pays/BonusRowsSeePays.h"

#include "poker/features/bonus/BonusOnlyResults.h"

namespace casino::poker {

std::string BonusRowsSeePays::CellText(HandResultType result, const PayColumn& column) const {
    const bool lacksBonus = column.table == PaytableType::Standard && IsBonusOnlyResult(result);
    return lacksBonus ? unpaid : ScrollingSeePaysTable::CellText(result, column);
}

}  // namespace casino::poker
