// The pay-table panel with one more step, the maximum bet with its bonus. It opens at the bet with its bonus.
// What that step lights is the game's.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class BonusStepSeePays : public SeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    int OpeningBet() const override;
};

}  // namespace casino::poker
