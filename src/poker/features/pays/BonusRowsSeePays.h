// The pay-table panel with every row of the bonus table. A bet without the bonus has a word in place of the
// pays that it cannot win.
#pragma once

#include <string>

#include "poker/framework/guides/ScrollingSeePaysTable.h"

namespace casino::poker {

class BonusRowsSeePays : public ScrollingSeePaysTable {
protected:
    std::string CellText(HandResultType result, const PayColumn& column) const override;
    void UpdateColumnDisplay() override { Fill(*grid, PaytableType::Bonus, Columns()); }

    std::string unpaid = "BET UP";
};

}  // namespace casino::poker
