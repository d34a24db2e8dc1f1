#include "poker/framework/guides/ScrollingSeePaysTable.h"

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(ScrollingSeePaysTable);

std::vector<int> ScrollingSeePaysTable::BetSteps() const {
    std::vector<int> steps = SeePaysTable::BetSteps();
    const int bonusBet = BettingSystem::instance->GetMaximumBetPerHand(true);
    if (bonusBet > steps.back()) steps.push_back(bonusBet);
    return steps;
}

std::vector<SeePaysTable::PayColumn> ScrollingSeePaysTable::Columns() const {
    constexpr int frontColumns = 4;
    const std::vector<int> steps = BetSteps();
    const int bonusBet = steps.back(), highestFront = static_cast<int>(steps.size()) - 1;
    const int last = std::min(std::max(Bet, frontColumns), highestFront);

    std::vector<PayColumn> columns;
    for (int bet = std::max(last - frontColumns + 1, 1); bet <= last; ++bet) columns.push_back({bet});
    columns.push_back({bonusBet, bonusBet, PaytableType::Bonus});
    return columns;
}

}  // namespace casino::poker
