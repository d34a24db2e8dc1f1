// How often a deal with the bonus bet has no magic card, or one, two or three, by pay table.
#pragma once

#include <array>

#include "foundation/catalogue/GameFamily.h"

namespace casino::poker {

struct HesparnMagicTable {
    static constexpr int mostMagicCards = 3;

    // Thresholds: a random number below the last one brings one magic card for each threshold below it.
    std::array<int, mostMagicCards + 1> magicCardChance;

    static const HesparnMagicTable& Of(GameFamily family);

    int CheckForMagicCard() const;
    double ChanceOf(int count) const;

private:
    std::array<int, mostMagicCards + 1> Weights() const;
};

}  // namespace casino::poker
