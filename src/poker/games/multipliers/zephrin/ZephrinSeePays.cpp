#include "poker/games/multipliers/zephrin/ZephrinSeePays.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(ZephrinSeePays);

namespace {

int BetWithBonus() { return BettingSystem::instance->GetMaximumBetPerHand(true); }

}  // namespace

void ZephrinSeePays::Describe(engine::Fields& fields) {
    SeePaysTable::Describe(fields);
    fields("listener", listener)("bonusHead", bonusHead)("bonusWidth", bonusWidth);
}

std::vector<SeePaysTable::PayColumn> ZephrinSeePays::Columns() const {
    std::vector<PayColumn> columns = SeePaysTable::Columns();
    const int bonus = BettingSystem::instance->GetBonusBetPerHand();
    columns.push_back(
        {.bet = BetWithBonus(), .head = fmt::format("+ {}: {}", bonus, bonusHead), .width = bonusWidth});
    return columns;
}

std::string ZephrinSeePays::CellText(HandResultType result, const PayColumn& column) const {
    if (column.bet != BetWithBonus()) return SeePaysTable::CellText(result, column);
    return GetMultTextFor(BettingSystem::instance->GetNumberOfHandsAvailable(), result);
}

int ZephrinSeePays::LitColumns() const { return Bet == BetWithBonus() ? 2 : 1; }

std::string ZephrinSeePays::GetMultTextFor(int hands, HandResultType type) const {
    return std::to_string(listener->getMultiplier(hands, type)) + "X";
}

}  // namespace casino::poker
