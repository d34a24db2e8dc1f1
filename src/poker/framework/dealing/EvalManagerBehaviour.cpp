#include "poker/framework/dealing/EvalManagerBehaviour.h"

#include "engine/Log.h"
#include "poker/cards/HandResults.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(EvalManagerBehaviour);

void EvalManagerBehaviour::OnEnable() {
    ListenTo<Message::EvaluateThisHand>(&EvalManagerBehaviour::Evaluate);
    ListenTo<Message::EvaluateThisHand_Deal>(&EvalManagerBehaviour::EvaluateDeal);
    ListenTo<Message::EvaluateSpecificPaycat>(&EvalManagerBehaviour::EvaluateSpecificPaycat);
    ListenTo<Message::OnPaytableSet>(&EvalManagerBehaviour::OnPaytableSet);
}

void EvalManagerBehaviour::OnPaytableSet(const Paytable& paytable) {
    activePaytable = &paytable;
    CreateEvaluationTables();
}

void EvalManagerBehaviour::CreateEvaluationTables() {
    const auto tableOf = [this](PaytableType type) {
        return GetEvaluationTableForPaytableVals(activePaytable->GetValues(type));
    };
    EvaluationTable = tableOf(PaytableType::Standard);
    BonusEvaluationTable = activePaytable->useBonusFamily ? tableOf(PaytableType::Bonus) : Table();
    DealEvaluationTable = activePaytable->useDealFamily ? tableOf(PaytableType::Deal) : EvaluationTable;
    if (GameStateManagerBehaviour::GetWinOnDeal() && !activePaytable->useDealFamily)
        engine::log::Warning(
            "GameStateManagerBehaviour is set to GetWinOnDeal but the paytable is not {}. "
            "Falling back on standard",
            activePaytable->Object().name);
}

EvalManagerBehaviour::Table EvalManagerBehaviour::GetEvaluationTableForPaytableVals(
    std::span<const PaytableValue> paytableValues) {
    Table table;
    for (const PaytableValue& row : paytableValues) table.push_back({row.betFactor, row.eval});
    return table;
}

std::string_view EvalManagerBehaviour::GetHandName(HandResultType H, const Paytable* paytable) {
    return poker::GetHandName(H, paytable && paytable->GetGameType() == GameType::JokerPoker);
}

Category EvalManagerBehaviour::GetPCat(HandResultType H, bool& Unbeatable) {
    const HandResult* result = FindHandResult(H);
    if (!result) return PCAT_RF;
    if (result->unbeatable) Unbeatable = true;
    return result->category;
}

bool EvalManagerBehaviour::IsUnbeatable(HandResultType result) {
    bool isUnbeatable = false;
    GetPCat(result, isUnbeatable);
    return isUnbeatable;
}

const EvalManagerBehaviour::Table& EvalManagerBehaviour::GetTableFor(int iHandIndex) const {
    const bool isBonus = activePaytable && activePaytable->TableFor(iHandIndex) == PaytableType::Bonus;
    return isBonus ? BonusEvaluationTable : EvaluationTable;
}

HandResultType EvalManagerBehaviour::FindInTable(const Table& table, std::span<const int> Cards,
                                                 WildSet Wilds) {
    const HandTally hand = Eval.Count(Cards, Wilds);
    bool isUnbeatable = false;
    for (const EvaluationTableEntry& row : table)
        if (Eval.Satisfies(hand, GetPCat(row.Result, isUnbeatable))) return row.Result;
    return HandResultType::Nothing;
}

HandResultType EvalManagerBehaviour::FindResult(std::span<const int> Cards, WildSet Wilds, int iHandIndex) {
    return FindInTable(GetTableFor(iHandIndex), Cards, Wilds);
}

HandResultType EvalManagerBehaviour::FindResult(std::span<const int> Cards, WildSet Wilds,
                                                const Paytable& paytable, PaytableType type) {
    const Paytable::Rows rows = paytable.GetValues(paytable.IsInUse(type) ? type : PaytableType::Standard);
    return FindInTable(GetEvaluationTableForPaytableVals(rows), Cards, Wilds);
}

bool EvalManagerBehaviour::Satisfies(std::span<const int> Cards, WildSet Wilds, HandResultType result) {
    bool isUnbeatable = false;
    return Eval.evaluate(Cards, Wilds, GetPCat(result, isUnbeatable));
}

void EvalManagerBehaviour::Evaluate(const EvaluationHand& H) {
    Answer(H, FindResult(H.Cards, H.Wildcards, H.iHandIndex));
}

void EvalManagerBehaviour::EvaluateDeal(const EvaluationHand& H) {
    Answer(H, FindInTable(DealEvaluationTable, H.Cards, H.Wildcards));
}

void EvalManagerBehaviour::Answer(const EvaluationHand& H, HandResultType result) {
    // Read first: a listener to the result may have other hands evaluated.
    JVInfo jorvask{H.iHandIndex};
    if (result != HandResultType::Nothing)
        jorvask = {H.iHandIndex, Eval.getIsJV(), Eval.getJVcard1(), Eval.getJVcard2()};
    H.Callback(result);
    Send<PublicMessage::JVEvaluationComplete>(jorvask);
    if (IsUnbeatable(result))
        Send<Message::UnbeatableHandDealt>();
    else
        Send<Message::BeatableHandDealt>();
}

void EvalManagerBehaviour::EvaluateSpecificPaycat(const SpecificEvaluationHand& H) {
    H.Callback(Satisfies(H.Cards, H.Wildcards, H.Paycat) ? H.Paycat : HandResultType::Nothing);
}

}  // namespace casino::poker
