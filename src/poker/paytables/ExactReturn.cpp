#include "poker/paytables/ExactReturn.h"

#include <algorithm>

#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

double ExactReturn(std::span<const PaytableValue> rows, GameType type, int stake) {
    HoldWorth worth(rows, type);
    worth.SetPays([&](HandResultType result, auto) {
        return result == HandResultType::Nothing ? 0 : CalcWinnings(rows, stake, 1, result, {});
    });
    return worth.Average() / stake;
}

std::vector<PaytableValue> InTestingOrder(std::span<const PaytableValue> table) {
    std::vector<PaytableValue> rows(table.begin(), table.end());
    auto behindFlush = std::ranges::find(rows, HandResultType::Flush, &PaytableValue::eval);
    if (behindFlush != rows.end()) ++behindFlush;
    std::stable_partition(rows.begin(), behindFlush, [](const PaytableValue& row) {
        return row.eval < HandResultType::Velloran_RedRoyalFlush ||
               row.eval > HandResultType::Velloran_BlackFlush;
    });
    return rows;
}

double ExactReturn(GameFamily family) {
    return ExactReturn(InTestingOrder(GetPaytable(family)), GetGameType(family), GetHighestStake(family));
}

// Each result is priced at what a little more of it would add. The holds for those prices change the chances,
// and so the prices; after a few repetitions nothing more is gained.
double HoldForTheLongRun(HoldWorth& worth, const LongRun& longRun) {
    constexpr double little = 1e-7, noGain = 1e-4;
    Chances chances = worth.AverageChances();
    double best = longRun(chances);
    for (double gain = best; gain > noGain * best;) {
        std::array<double, handResultCount> prices{};
        for (const HandResultType result : worth.Results()) {
            Chances more = chances;
            more[result] += little;
            more[HandResultType::Nothing] -= little;
            prices[static_cast<size_t>(result)] = (longRun(more) - best) / little;
        }
        HoldWorth priced = worth;
        priced.SetPays([&](HandResultType result, auto) { return prices[static_cast<size_t>(result)]; });
        chances = priced.AverageChances();
        gain = longRun(chances) - best;
        if (gain <= 0) break;
        best += gain;
        worth = std::move(priced);
    }
    return best;
}

}  // namespace casino::poker
