// The pay-table panel of a game with a bonus bet: four columns that show the stakes 1 to 4 or 2 to 5, and a
// fifth for the maximum bet with its bonus.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class ScrollingSeePaysTable : public SeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    std::vector<PayColumn> Columns() const override;
};

}  // namespace casino::poker
