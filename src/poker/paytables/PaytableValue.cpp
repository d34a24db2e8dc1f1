#include "poker/paytables/PaytableValue.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <limits>

namespace casino::poker {

int CalcWinnings(std::span<const PaytableValue> vals, int stake, float payMod, HandResultType eval,
                 TopStake top) {
    const auto row = std::ranges::find(vals, eval, &PaytableValue::eval);
    if (row == vals.end()) return 0;

    const int lowestTopStake =
        top.maximumBetPerHand + (top.applyMaxBetBonusFix && row->maxBonusOnBonusBetOnly ? 1 : 0);
    const bool isTopStake = stake >= lowestTopStake;
    if (isTopStake && row->maxBonus != -1) return row->maxBonus;

    const std::int64_t coins = isTopStake ? 5 : stake;
    const double credits =
        std::nearbyint(static_cast<float>(coins * row->betFactor) * payMod);  // halves to even
    // Rows that only pay their top award have a factor of 0 or below.
    return static_cast<int>(std::clamp<double>(credits, 0, std::numeric_limits<int>::max()));
}

}  // namespace casino::poker
