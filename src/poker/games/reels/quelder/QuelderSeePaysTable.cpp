#include "poker/games/reels/quelder/QuelderSeePaysTable.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/reels/quelder/QuelderRules.h"

namespace casino::poker {

REGISTER_COMPONENT(QuelderSeePaysTable);
REGISTER_COMPONENT(QuelderMultiplierRow);

std::vector<SeePaysTable::PayColumn> QuelderSeePaysTable::Columns() const {
    std::vector<PayColumn> columns = SeePaysTable::Columns();
    const int bet = BetSteps().back();
    columns.push_back({.bet = bet,
                       .stake = columns.back().stake,
                       .head = fmt::format("BET {} + NEXT GAME", bet),
                       .width = 2.2f});
    return columns;
}

std::string QuelderSeePaysTable::CellText(HandResultType result, const PayColumn& column) const {
    const std::string pay = SeePaysTable::CellText(result, column);
    if (column.bet == column.stake) return pay;
    return fmt::format("{}  +  {}X", pay, QuelderMultiplier(activePaytable->family, result));
}

void QuelderMultiplierRow::Describe(engine::Fields& fields) {
    NoSplitHandGuideBehaviour::Describe(fields);
    fields("earns", earns);
}

void QuelderMultiplierRow::UpdatePaytable(const HandGuideBetInfo& bets, const Paytable& paytable,
                                          PaytableType table) {
    NoSplitHandGuideBehaviour::UpdatePaytable(bets, paytable, table);
    earns->Show(QuelderMultiplier(paytable.family, Hand));
    earns->Object().alpha = BettingSystem::instance->IsBonusBetActive() ? 1 : 0.6f;
}

}  // namespace casino::poker
