#include "poker/games/bonuses/jorvask/JorvaskSeePays.h"

#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {

REGISTER_COMPONENT(JorvaskSeePays);

std::vector<int> JorvaskSeePays::BetSteps() const {
    std::vector<int> steps = SeePaysTable::BetSteps();
    steps.push_back(jorvaskBet);
    return steps;
}

std::vector<SeePaysTable::PayColumn> JorvaskSeePays::Columns() const {
    std::vector<PayColumn> columns = SeePaysTable::Columns();
    columns.push_back({.bet = jorvaskBet, .table = PaytableType::Bonus});
    return columns;
}

std::string JorvaskSeePays::CellText(HandResultType result, const PayColumn& column) const {
    return IsJorvask(result) && column.bet < jorvaskBet ? "–" : SeePaysTable::CellText(result, column);
}

std::string JorvaskSeePays::MarkerFor(HandResultType result) const {
    return IsJorvask(result) ? "BET 6" : "";
}

}  // namespace casino::poker
