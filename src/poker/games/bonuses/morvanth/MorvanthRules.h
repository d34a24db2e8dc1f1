// What a paying deal wins in Morvanth: a number of bonus hands, and a sum of multipliers to share among them.
#pragma once

#include <vector>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

struct MorvanthAward {
    int hands = 0;
    int total = 0;    // of their multipliers
    int highest = 0;  // that one of them can get

    // One for each hand, at random.
    std::vector<int> DrawMultipliers() const;
};

// No hands for a deal that does not pay. Throws for a family that the game does not offer.
MorvanthAward GetBonusHandsNumber(GameFamily family, HandResultType dealt, int mainHands);

}  // namespace casino::poker
