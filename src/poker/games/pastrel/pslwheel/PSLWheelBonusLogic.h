// The one draw of a deal at the bonus bet: nothing, a multiplier for every hand, or credits on the wheel.
#pragma once

#include <array>

#include "poker/framework/pays/Paytable.h"

namespace casino::poker {

// Stands beside each pay table, and says which of the wheel's 29 tables of weights goes with it. 1 to 12 are
// priced for three hands, 13 to 19 for five, and the rest for ten.
class PSLWheelTableIndex : public engine::Component {
public:
    int wheelTable = 1;

protected:
    void Describe(engine::Fields& fields) override;
};

class PSLWheelBonusLogic {
public:
    struct Award {
        int Multiplier = 1;
        int WheelWin = 0;

        bool operator==(const Award&) const = default;
    };
    // The chances are those of one deal.
    struct Odds {
        double multiplierChance = 0, averageMultiplier = 0, wheelChance = 0, averageWheelWin = 0;
    };

    static constexpr std::array multipliers{2, 3, 4, 5, 8, 10};
    static constexpr std::array wheelWins{200, 300, 400, 500, 600, 700, 800, 1000, 2000, 3000, 4000};

    // Throws unless there are 3, 5 or 10 hands and there is such a table.
    PSLWheelBonusLogic(int hands, int wheelTable);
    // For the hands of the open scene.
    static PSLWheelBonusLogic For(const Paytable& paytable);

    Award RollForPSL() const;
    Odds GetOdds() const;

private:
    // The weights of nothing, of each multiplier, and of the wheel.
    std::array<int, multipliers.size() + 2> outcomeWeights;
    std::array<int, wheelWins.size()> wheelWeights;
};

}  // namespace casino::poker
