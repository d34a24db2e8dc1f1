// The pays with a sixth column, and with the rows that only its bet can win.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class JorvaskSeePays : public SeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    std::vector<PayColumn> Columns() const override;
    std::string CellText(HandResultType result, const PayColumn& column) const override;
    std::string MarkerFor(HandResultType result) const override;
    void UpdateColumnDisplay() override { Fill(*grid, PaytableType::Bonus, Columns()); }
};

}  // namespace casino::poker
