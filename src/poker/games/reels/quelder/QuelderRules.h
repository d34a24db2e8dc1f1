// What Quelder's lines earn for the next game, and which wins are big.
#pragma once

#include <algorithm>
#include <span>
#include <vector>

#include "poker/features/multipliers/NextGameMultipliers.h"

namespace casino::poker {

// 1 for a result that earns none.
inline int QuelderMultiplier(GameFamily family, HandResultType result) {
    return ZephrinMultiplier(family, 3, result);
}

// What each line earns. A royal flush raises the lines before it to its own multiplier.
inline std::vector<int> EarnedByLines(GameFamily family, std::span<const HandResultType> results) {
    std::vector<int> earned;
    for (const HandResultType result : results) {
        earned.push_back(QuelderMultiplier(family, result));
        if (result == HandResultType::RoyalFlush)
            for (int& multiplier : earned) multiplier = std::max(multiplier, earned.back());
    }
    return earned;
}

// Both include their multipliers.
constexpr bool IsQuelderBigWin(int total, int bestLine) { return total >= 900 || bestLine >= 250; }

}  // namespace casino::poker
