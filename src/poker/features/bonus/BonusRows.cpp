#include "poker/features/bonus/BonusRows.h"

#include "engine/core/Fields.h"
#include "engine/core/Tween.h"
#include "foundation/CreditsText.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BonusRows);

void BonusRows::Describe(engine::Fields& fields) { fields("grid", grid)("offText", offText); }

void BonusRows::OnEnable() {
    Listen(BettingSystem::onBetChanged, &BonusRows::Refresh);
    ListenTo<Message::OnPaytableSet>(&BonusRows::Refresh);
    ListenTo<PublicMessage::DealEvaluationReceived>(&BonusRows::Flash);
    ListenTo<PublicMessage::FinalEvaluationReceived>(&BonusRows::Flash);
    ListenTo<PublicMessage::HideAllWinIndicators>(&BonusRows::StopFlashing);
}

std::vector<HandResultType> BonusRows::ResultsOf(const Paytable& paytable) const {
    const int plainStake = BettingSystem::instance->MaximumBetPerHand;
    std::vector<HandResultType> results;
    for (const PaytableValue& row : paytable.GetValues(PaytableType::Bonus))
        if (PayOf(paytable, row.eval) > paytable.CalculateWinnings(row.eval, plainStake))
            results.push_back(row.eval);
    return results;
}

int BonusRows::PayOf(const Paytable& paytable, HandResultType result) const {
    const BettingSystem& bets = *BettingSystem::instance;
    const int stake = bets.EveryHandHasBonus() ? bets.GetCurrentBet(0)
                                               : bets.GetMaximumBetPerHand(!bets.IgnoreBonusInPayTables);
    return paytable.CalculateWinnings(result, stake, PaytableType::Bonus);
}

void BonusRows::Refresh() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    constexpr float dimAlpha = 0.85f;
    const bool isOn = BettingSystem::instance->EveryHandHasBonus();
    engine::FadeTo(grid->Object(), isOn ? 1 : dimAlpha, 0.15f);

    decltype(shown) pays;
    for (const HandResultType result : ResultsOf(*paytable))
        pays.emplace_back(result, isOn || offText.empty() ? CreditsText(PayOf(*paytable, result)) : offText);
    if (std::exchange(shown, pays) == pays) return StopFlashing();
    std::vector<PayGrid::Row> rows;
    for (const auto& [result, pay] : pays) rows.push_back({result, paytable->GetHandName(result), {pay}});
    grid->Show({PayGrid::Column{}}, rows);
}

void BonusRows::Flash(HandResultType result) {
    if (BettingSystem::instance->EveryHandHasBonus()) grid->FlashRow(result);
}

}  // namespace casino::poker
