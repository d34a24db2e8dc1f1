#include "poker/framework/pays/Paytable.h"

#include "engine/core/Fields.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/PaytableModifier.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/paytables/PaytableLabels.h"
#include "poker/paytables/PaytableValues.h"
#include "webclient/PublicConstants.h"

namespace casino::poker {

REGISTER_COMPONENT(Paytable);

void ReadField(PaytableValue& row, std::string_view text, const engine::SceneObject& from) {
    const std::vector<std::string_view> parts = engine::SplitList(text, ':');
    if (parts.size() < 2 || parts.size() > 4 || (parts.size() == 4 && parts[3] != "bonus"))
        throw engine::FieldError("'" + std::string(text) + "' is not a row of a pay table");
    engine::ReadField(row.eval, parts[0], from);
    engine::ReadField(row.betFactor, parts[1], from);
    if (parts.size() > 2) engine::ReadField(row.maxBonus, parts[2], from);
    row.maxBonusOnBonusBetOnly = parts.size() == 4;
}

void ReadField(RowChange& change, std::string_view text, const engine::SceneObject& from) {
    const size_t mark = text.find('>');
    ReadField(change.row, text.substr(0, mark), from);
    if (mark != text.npos) engine::ReadField(change.above, text.substr(mark + 1), from);
}

void Paytable::Describe(engine::Fields& fields) {
    fields("heading", heading)("percentage", percentage)("family", family);
    fields("useBonusFamily", useBonusFamily)("bonusFamily", bonusFamily);
    fields("useDealFamily", useDealFamily)("dealFamily", dealFamily);
    fields("rows", paytableValues)("bonusRows", bonusPaytableValues)("dealRows", dealPaytableValues);
    fields("bonusChanges", bonusChanges);
    fields("applyMaxBetBonusFix", applyMaxBetBonusFix);
}

void Paytable::OnWake() {
    SetValues();
    if (heading.empty()) heading = GetHeading(family);
    if (percentage.empty()) percentage = GetPercentage(useBonusFamily ? bonusFamily : family);
    paytableModifier = Get<PaytableModifier>();
}

void Paytable::SetValues() {
    const auto Take = [](GameFamily from, std::vector<PaytableValue>& rows) {
        if (const Rows builtIn = GetPaytable(from); rows.empty()) rows.assign(builtIn.begin(), builtIn.end());
    };
    Take(family, paytableValues);
    if (useDealFamily) Take(dealFamily, dealPaytableValues);
    if (useBonusFamily) Take(bonusFamily, bonusPaytableValues);
    if (!dealPaytableValues.empty()) OwnRows(PaytableType::Deal);
    if (!bonusPaytableValues.empty()) OwnRows(PaytableType::Bonus);
    ChangeRows(PaytableType::Bonus, bonusChanges);
}

void Paytable::ChangeRows(PaytableType type, std::span<const RowChange> rowChanges) {
    if (rowChanges.empty()) return;
    std::vector<PaytableValue>& rows = OwnRows(type);
    rows = ChangedRows(rows, rowChanges);
}

std::vector<PaytableValue>& Paytable::OwnRows(PaytableType type) {
    if (type == PaytableType::Standard) return paytableValues;
    const bool isBonus = type == PaytableType::Bonus;
    std::vector<PaytableValue>& rows = isBonus ? bonusPaytableValues : dealPaytableValues;
    if (!std::exchange(isBonus ? useBonusFamily : useDealFamily, true)) {
        (isBonus ? bonusFamily : dealFamily) = family;
        if (rows.empty()) rows = paytableValues;
    }
    return rows;
}

Paytable::Rows Paytable::GetValues(PaytableType type) const {
    return type == PaytableType::Bonus  ? bonusPaytableValues
           : type == PaytableType::Deal ? dealPaytableValues
                                        : paytableValues;
}

int Paytable::CountPayCats(PaytableType type) const { return static_cast<int>(GetValues(type).size()); }

bool Paytable::ContainsCategory(HandResultType result, PaytableType type) const {
    const Rows rows = GetValues(type);
    return std::ranges::find(rows, result, &PaytableValue::eval) != rows.end();
}

GameType Paytable::GetGameType(PaytableType type) const {
    using enum PaytableType;
    return casino::GetGameType(type == Bonus ? bonusFamily : type == Deal ? dealFamily : family);
}

std::string Paytable::GetGameName() const {
    return PublicConstants::GetSpacedGameFamilyName(GetGameType(), false);
}

std::string Paytable::GetHandName(HandResultType result) const {
    return std::string(poker::GetHandName(result, GetGameType() == GameType::JokerPoker));
}

bool Paytable::IsInUse(PaytableType type) const {
    return type == PaytableType::Bonus ? useBonusFamily : type != PaytableType::Deal || useDealFamily;
}

PaytableType Paytable::TableFor(int iHandIndex) const {
    const bool isBonus = useBonusFamily && BettingSystem::instance->IsBonusBetActive(iHandIndex);
    return isBonus ? PaytableType::Bonus : PaytableType::Standard;
}

int Paytable::CalculateWinnings(HandResultType result, int stake, PaytableType type) const {
    const Rows rows = GetValues(IsInUse(type) ? type : PaytableType::Standard);
    return CalcWinnings(rows, stake, GetModifier(stake, result), result);
}

int Paytable::CalcWinnings(Rows vals, int stake, float payMod, HandResultType eval) const {
    return poker::CalcWinnings(vals, stake, payMod, eval,
                               {BettingSystem::instance->MaximumBetPerHand, applyMaxBetBonusFix});
}

float Paytable::GetModifier(int bet, HandResultType eval) const {
    return paytableModifier ? paytableModifier->GetModifier(eval, bet) : 1;
}

std::array<int, 5> Paytable::GetValsForResult(HandResultType result) const {
    const int pay = CalculateWinnings(result, 1);
    return {pay, 2 * pay, 3 * pay, 4 * pay, 5 * pay};
}

void Paytable::SetAsActivePaytable() {
    if (!IsThisActivePaytable()) GameStateManagerBehaviour::SetActivePaytable(*this);
}

bool Paytable::IsThisActivePaytable() const { return GameStateManagerBehaviour::GetActivePaytable() == this; }

}  // namespace casino::poker
