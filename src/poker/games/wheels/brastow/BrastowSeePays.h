// Brastow's pay table. It shows four bets at a time, and what each result earns with the bonus bet: a
// multiplier, or the spin.
#pragma once

#include "poker/games/multipliers/zephrin/ZephrinSeePays.h"

namespace casino::poker {

class BrastowSeePays : public ZephrinSeePays {
protected:
    std::vector<PayColumn> Columns() const override;
    std::string GetMultTextFor(int hands, HandResultType type) const override;
    void ShowBet() override;
};

}  // namespace casino::poker
