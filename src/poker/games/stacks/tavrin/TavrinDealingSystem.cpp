#include "poker/games/stacks/tavrin/TavrinDealingSystem.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateController.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/stacks/tavrin/TavrinAudioManager.h"
#include "poker/games/stacks/tavrin/TavrinPanels.h"

namespace casino::poker {

REGISTER_COMPONENT(TavrinDealingSystem);

void TavrinDealingSystem::Describe(engine::Fields& fields) {
    DealingSystem::Describe(fields);
    fields("results", results)("forcedMultiplier", forcedMultiplier);
}

void TavrinDealingSystem::OnEnable() {
    DealingSystem::OnEnable();
    Listen(GameStateController::instance->OnChange, &TavrinDealingSystem::OnChange);
}

void TavrinDealingSystem::OnChange(GameStateType next) {
    if (next != GameStateType::Drawing && next != GameStateType::CollectWinnings) return;
    if (!BettingSystem::instance->EveryHandHasBonus() || bRoyalFlushesDealt) return;
    if (GetHand(0).AreAllCardsHeld()) {
        results->ShowVerticalTotal(0);
        if (next == GameStateType::CollectWinnings) results->ShowWins();
        return;
    }
    GameStateController::instance->LockWhile(
        *this, next == GameStateType::Drawing ? CheckForMultiplier() : EvaluateVerticalWins());
}

void TavrinDealingSystem::OnDrawCard(const DealCardRequest& R) {
    DealingSystem::OnDrawCard(Instance<TavrinPickScreen>()->OnDrawCard(R));
}

engine::Routine TavrinDealingSystem::CheckForMultiplier() {
    verticalMultiplier =
        forcedMultiplier->Take().value_or(TavrinVerticalPayTable::GetMultiplier(GetHand(0).CountHeld()));
    if (verticalMultiplier == 1) co_return;
    Instance<TavrinAudioManager>()->PlayMultiplierSound(verticalMultiplier);
    results->DropMultiplier(verticalMultiplier);
    co_await engine::Seconds(1);
}

engine::Routine TavrinDealingSystem::EvaluateVerticalWins() {
    const auto& pays =
        TavrinVerticalPayTable::Of(GameStateManagerBehaviour::GetActivePaytable()->GetGameType());
    co_await engine::Seconds(1);
    results->BeginColumns();
    int total = 0;
    for (int column = 0; column < cardsInHand; ++column) {
        const TavrinVerticalWin* row = nullptr;
        if (GetHand(0).CanDraw(column)) {
            std::array<int, cardsInHand> codes;
            for (int hand = 0; hand < cardsInHand; ++hand) codes[hand] = GetHand(hand).GetCodes()[column];
            row = pays.Read(codes);
            AudioManagerBehaviour::instance->PlayEvalWinSound(row ? row->Hand : HandResultType::Nothing);
        }
        results->SetVerticalWinResult(column, row, verticalMultiplier);
        if (row) {
            GameStateManagerBehaviour::Ledger().AddFeatureWin(row->Win * verticalMultiplier);
            results->ShowVerticalTotal(total += row->Win * verticalMultiplier);
        }
        co_await engine::Seconds(GameStateManagerBehaviour::GetDealTimePerHand());
    }
    results->ShowVerticalTotal(total);
    results->ShowWins();
}

}  // namespace casino::poker
