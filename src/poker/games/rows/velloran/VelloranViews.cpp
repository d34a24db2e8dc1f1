#include "poker/games/rows/velloran/VelloranViews.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/guides/FlashingRow.h"
#include "poker/framework/guides/PayGrid.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(VelloranHandInterface);
REGISTER_COMPONENT(VelloranBonusHandGuide);
REGISTER_COMPONENT(VelloranSeePaysTable);

std::string VelloranHandInterface::BonusPlateFor(HandResultType result) const {
    constexpr const char* endings[]{"-red-royal",   "-red-straight",   "-red-flush",
                                    "-black-royal", "-black-straight", "-black-flush"};
    return plate +
           endings[static_cast<int>(result) - static_cast<int>(HandResultType::Velloran_RedRoyalFlush)];
}

void VelloranBonusHandGuide::Describe(engine::Fields& fields) { fields("result", result)("pay", valueText); }

void VelloranBonusHandGuide::OnEnable() {
    Listen(BettingSystem::onBetChanged, &VelloranBonusHandGuide::SetValue);
    ListenTo<Message::OnPaytableSet>(&VelloranBonusHandGuide::SetValue);
    ListenTo<PublicMessage::DealEvaluationReceived>(&VelloranBonusHandGuide::FlashHighlight);
    ListenTo<PublicMessage::FinalEvaluationReceived>(&VelloranBonusHandGuide::FlashHighlight);
    ListenTo<PublicMessage::HideAllWinIndicators>(&VelloranBonusHandGuide::StopFlashing);
}

void VelloranBonusHandGuide::SetValue() {
    StopFlashing();
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    const BettingSystem& bets = *BettingSystem::instance;
    if (paytable && bets.EveryHandHasBonus())
        valueText->SetText(
            std::to_string(paytable->CalculateWinnings(result, bets.MaximumBetPerHand, PaytableType::Bonus)));
    else
        valueText->SetText("Bet Up");
}

void VelloranBonusHandGuide::FlashHighlight(HandResultType won) {
    if (won == result) Need<FlashingRow>().Flash();
}

void VelloranBonusHandGuide::StopFlashing() { Need<FlashingRow>().StopFlashing(); }

void VelloranSeePaysTable::UpdateColumnDisplay() {
    using enum HandResultType;
    std::vector<PayGrid::Row> rows;
    for (const PaytableValue& row : activePaytable->GetValues())
        rows.push_back({row.eval, activePaytable->GetHandName(row.eval), {}});
    rows.insert(rows.begin() + 1, {{Velloran_BlackRoyalFlush, "Black & Red Royal Flush", {}},
                                   {Velloran_BlackStraightFlush, "Black & Red Straight Flush", {}},
                                   {Velloran_BlackFlush, "Black & Red Flush", {}}});
    std::vector<PayGrid::Column> heads;
    for (const PayColumn& column : Columns()) {
        heads.push_back({column.head});
        for (PayGrid::Row& row : rows) row.cells.push_back(CellText(row.result, column));
    }
    grid->Show(heads, rows);
}

void VelloranSeePaysTable::ShowBet() {
    BonusRowsSeePays::ShowBet();
    const bool hasBonus = Bet > BettingSystem::instance->MaximumBetPerHand;
    betLabel->SetText((hasBonus ? "(BASE+BONUS)BET " : "BET ") + std::to_string(Bet));
}

}  // namespace casino::poker
