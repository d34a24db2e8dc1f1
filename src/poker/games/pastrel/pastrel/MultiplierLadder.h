// How often each multiplier comes. A roll from 0 to 1,498 takes the first rung whose limit lies above it.
#pragma once

#include <algorithm>
#include <array>

namespace casino::poker {

// The payload of the two trigger messages: what the bonus card shows, and the slot that it covers.
struct PSLCardMultiply {
    int multiply = 1;
    int card = 0;
};

// What a bonus card can show, in rising order.
inline constexpr std::array bonusCardMultipliers{2, 3, 4, 5, 8, 10};

struct MultiplierLadder {
    static constexpr int rolls = 1499;

    // For no multiplier, then for 2, 3, 4, 5 and 8; the rest of the rolls are 10.
    std::array<int, bonusCardMultipliers.size()> limits;

    constexpr int MultiplierFor(int roll) const {
        const auto rung = std::ranges::upper_bound(limits, roll) - limits.begin();
        return rung == 0 ? 1 : bonusCardMultipliers[rung - 1];
    }
    constexpr double ChanceOfNone() const { return static_cast<double>(limits.front()) / rolls; }
    constexpr double Average() const {
        int sum = limits.front();
        for (size_t rung = 0; rung < limits.size(); ++rung)
            sum += bonusCardMultipliers[rung] *
                   ((rung + 1 < limits.size() ? limits[rung + 1] : rolls) - limits[rung]);
        return static_cast<double>(sum) / rolls;
    }
};

inline constexpr MultiplierLadder pastrelLadder{{1400, 1417, 1450, 1466, 1490, 1496}};

}  // namespace casino::poker
