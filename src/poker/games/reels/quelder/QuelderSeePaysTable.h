// Where the player reads what each result earns: in the pays, as the column of the bonus bet, and in the list
// beside the grid.
#pragma once

#include "poker/features/pays/BonusStepSeePays.h"
#include "poker/framework/guides/HandGuideBehaviour.h"

namespace casino::poker {

class QuelderSeePaysTable : public BonusStepSeePays {
protected:
    std::vector<PayColumn> Columns() const override;
    std::string CellText(HandResultType result, const PayColumn& column) const override;
};

// A row of the list. It is grey without the bonus bet.
class QuelderMultiplierRow : public HandGuideBehaviour {
public:
    void UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable, PaytableType table) override;
};

}  // namespace casino::poker
