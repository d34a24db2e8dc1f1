// How often each of Gallowin's multipliers is revealed, by pay table and hand.
#pragma once

#include <array>

#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

// A draw r, from 0 to 99, gives the first multiplier whose threshold is not below r.
struct GallowinOdds {
    static constexpr std::array multipliers{1, 2, 3, 4, 5, 7, 8, 10, 12};
    static constexpr int draws = 100;

    std::array<int, 9> mainHand;
    std::array<int, 8> otherHands;  // they begin at 2

    static const GallowinOdds& Of(GameFamily family);

    int MultiplierAt(int hand, int draw) const;
    int getRandomMultiplier(int hand) const;
    double Average(int hand) const;
};

}  // namespace casino::poker
