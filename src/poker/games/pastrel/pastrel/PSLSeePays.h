// The pay table with the multiply bet: its bet goes on above the maximum, where the last column stays lit.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class PSLSeePays : public SeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    int OpeningBet() const override;
};

}  // namespace casino::poker
