// The pay-table panel with one more step, for the maximum bet with its bonus. It opens at the present bet,
// including its bonus. What the extra step lights is up to the game.
#pragma once

#include "poker/framework/guides/SeePaysTable.h"

namespace casino::poker {

class BonusStepSeePays : public SeePaysTable {
protected:
    std::vector<int> BetSteps() const override;
    int OpeningBet() const override;
};

}  // namespace casino::poker
