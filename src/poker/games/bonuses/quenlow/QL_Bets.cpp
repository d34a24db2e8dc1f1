#include "poker/games/bonuses/quenlow/QL_Bets.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "foundation/CreditsText.h"
#include "poker/games/bonuses/quenlow/QL_DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(QL_BettingSystem);
REGISTER_COMPONENT(QL_BonusPays);
REGISTER_COMPONENT(QL_SeePays);

namespace {

void ShowMiniPays(PayGrid& grid, const Paytable& active) {
    const Paytable& pays =
        DealingSystem::instance->Need<QL_DealingSystem>().GetBonusPaytable(active.GetGameType());
    std::vector<PayGrid::Row> rows;
    for (const PaytableValue& row : pays.GetValues()) {
        const int pay = pays.CalculateWinnings(row.eval, BettingSystem::instance->MaximumBetPerHand);
        rows.push_back({row.eval, pays.GetHandName(row.eval), {CreditsText(pay)}});
    }
    grid.Show({{"BONUS"}}, rows, "MINI HANDS");
}

}  // namespace

void QL_BettingSystem::Describe(engine::Fields& fields) {
    SplitBetBettingSystem::Describe(fields);
    fields("bonusAmounts", bonusAmounts);
}

BetLadder QL_BettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.fixedBonuses = bonusAmounts;
    return ladder;
}

int QL_BettingSystem::LevelsBought() {
    const std::vector<int> amounts = instance->Ladder().fixedBonuses;
    return static_cast<int>(std::ranges::upper_bound(amounts, instance->GetBet().fixedBonus) -
                            amounts.begin());
}

void QL_BonusPays::Describe(engine::Fields& fields) { fields("grid", grid)("miniHands", miniHands); }

void QL_BonusPays::OnEnable() {
    ListenTo<Message::OnPaytableSet>(&QL_BonusPays::Show);
    Listen(On<Message::HideWinnings>(), [this](auto) { grid->StopFlashing(); });
    Listen(miniHands->OnResult, [this](ExtraHand& hand) { grid->FlashRow(hand.GetResult()); });
}

void QL_BonusPays::Show(const Paytable& active) { ShowMiniPays(*grid, active); }

void QL_SeePays::Describe(engine::Fields& fields) {
    SeePaysTable::Describe(fields);
    fields("bonusGrid", bonusGrid);
}

std::vector<int> QL_SeePays::BetSteps() const {
    std::vector<int> steps = SeePaysTable::BetSteps();
    for (size_t left = BettingSystem::instance->Ladder().fixedBonuses.size(); left > 0; --left)
        steps.push_back(steps.back() + 1);
    return steps;
}

int QL_SeePays::OpeningBet() const { return SeePaysTable::OpeningBet() + QL_BettingSystem::LevelsBought(); }

void QL_SeePays::UpdateColumnDisplay() {
    SeePaysTable::UpdateColumnDisplay();
    ShowMiniPays(*bonusGrid, *activePaytable);
}

void QL_SeePays::ShowBet() {
    SeePaysTable::ShowBet();
    const BetLadder ladder = BettingSystem::instance->Ladder();
    const int level = Bet - ladder.maximum - 1;
    bonusGrid->LightColumn(level >= 0 ? 0 : -1);
    if (level >= 0)
        betLabel->SetText(fmt::format("Bet {} + {}", ladder.maximum, ladder.fixedBonuses.at(level)));
}

}  // namespace casino::poker
