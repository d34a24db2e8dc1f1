#include "poker/games/reels/quelder/QuelderSeePaysTable.h"

#include <fmt/format.h>

#include "engine/ui/Label.h"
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

void QuelderMultiplierRow::UpdatePaytable(const HandGuideBetInfo&, const Paytable& paytable, PaytableType) {
    equalLabel->SetText(fmt::format("{}X", QuelderMultiplier(paytable.family, Hand)));
    const bool isOn = BettingSystem::instance->IsBonusBetActive();
    for (const auto& label : {handLabel, equalLabel})
        label->ShowInstead(isOn ? std::nullopt : std::optional(engine::Color{150, 156, 168}));
}

}  // namespace casino::poker
