#include "poker/paytables/PaytableValue.h"

#include <algorithm>
#include <cstdint>

#include "engine/Numbers.h"

namespace casino::poker {

int CalcWinnings(std::span<const PaytableValue> vals, int stake, float payMod, HandResultType eval,
                 TopStake top) {
    const auto row = std::ranges::find(vals, eval, &PaytableValue::eval);
    if (row == vals.end()) return 0;

    const int lowestTopStake =
        top.maximumBetPerHand + (top.applyMaxBetBonusFix && row->maxBonusOnBonusBetOnly ? 1 : 0);
    const bool isTopStake = stake >= lowestTopStake;
    if (isTopStake && row->maxBonus != -1) return row->maxBonus;

    // The top stake pays as five coins: what a hand stakes beyond them is a bonus bet.
    const std::int64_t coins = isTopStake ? 5 : stake;
    // Rows that only pay their top award have a factor of 0 or below.
    return std::max(engine::RoundToMoney(static_cast<float>(coins * row->betFactor) * payMod), 0);
}

}  // namespace casino::poker
