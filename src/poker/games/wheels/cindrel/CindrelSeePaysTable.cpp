#include "poker/games/wheels/cindrel/CindrelSeePaysTable.h"

#include "engine/core/Fields.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelSeePaysTable);
REGISTER_COMPONENT(CindrelBonusSidecat);

bool IsWheelRow(GameType type, HandResultType result) {
    using enum HandResultType;
    if (result == FourW || result == FourTwoPlusAce) return true;
    if (AreDeucesWild(type)) return result == FiveK_1Deuce || result == FourOfAKind_Natural;
    constexpr HandResultType rows[]{
        FourOfAKind_AceKicker, FourOfAKind_234Kicker, FourOfAKind_Aces,   FourOfAKind_234,
        FourOfAKind_5ThruK,    FourOfAKind_JQK,       FourOfAKind_2ThruT, FourOfAKind_JV,
        FourOfAKind_234JV,     FourOfAKind_5ThruKJV,  FourOfAKind};
    return std::ranges::count(rows, result) > 0;
}

void CindrelSeePaysTable::Describe(engine::Fields& fields) {
    ScrollingSeePaysTable::Describe(fields);
    fields("deucesDescription", deucesDescription);
}

void CindrelSeePaysTable::OnPaytableSet(const Paytable& paytable) {
    ScrollingSeePaysTable::OnPaytableSet(paytable);
    if (deucesDescription) deucesDescription->SetActive(AreDeucesWild(paytable.GetGameType()));
}

std::vector<SeePaysTable::PayColumn> CindrelSeePaysTable::Columns() const {
    const int bonusBet = BetSteps().back(), maximum = SeePaysTable::BetSteps().back();
    const int first = std::min(Bet, maximum - 2);
    return {{first}, {first + 1}, {first + 2}, {.bet = bonusBet, .stake = maximum, .width = 2.2f}};
}

std::string CindrelSeePaysTable::CellText(HandResultType result, const PayColumn& column) const {
    const std::string pay = ScrollingSeePaysTable::CellText(result, column);
    return column.bet == column.stake ? pay : GetBonusPrefix(activePaytable->GetGameType(), result) + pay;
}

std::string CindrelSeePaysTable::GetBonusPrefix(GameType type, HandResultType result) const {
    return IsWheelRow(type, result) ? "Wheel Win + " : "";
}

}  // namespace casino::poker
