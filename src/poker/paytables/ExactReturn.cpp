#include "poker/paytables/ExactReturn.h"

#include <algorithm>
#include <vector>

#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

double ExactReturn(std::span<const PaytableValue> rows, GameType type, int stake, const AveragePrize& prize) {
    HoldWorth worth(rows, type);
    worth.SetPays([&](HandResultType result, std::span<const int> cards) {
        if (result == HandResultType::Nothing) return 0.0;
        return CalcWinnings(rows, stake, 1, result, {}) +
               (prize ? prize(result, cards.first<handSize>()) : 0);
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
