#include "poker/framework/lines/PaylineEvaluator.h"

#include "engine/Numbers.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(PaylineEvaluator);
REGISTER_COMPONENT(PaylineGameStateController);

void PaylineEvaluator::EvaluatePaylines() {
    winInfos.clear();
    totalWinnings = 0;
    for (int index = 0; index < std::ssize(PaylineRenderer::instance->paylines); ++index)
        EvaluatePayline(index);
    // Before the show, so that a player who leaves during it is paid.
    GameStateManagerBehaviour::SetGameSpecificWinnings(totalWinnings);
    if (winInfos.empty()) return OnPaylineWinCycleComplete();
    PaylineRenderer::instance->CycleWinningPaylines(winInfos);
}

void PaylineEvaluator::EvaluatePayline(int paylineIndex) {
    const PaylineConfig& line = PaylineRenderer::instance->paylines[paylineIndex];
    std::vector<int> codes;
    for (int column = 0; column < cardsInHand; ++column)
        codes.push_back(DealingSystem::instance->GetHand(line.evalIndices[column]).GetCodes()[column]);
    // A line through a hand that was not played pays nothing.
    if (std::ranges::count(codes, NULL_CARD) > 0) return;
    Send<Message::EvaluateThisHand>({.Cards = std::move(codes),
                                     .Wildcards = deucesWild,
                                     .Callback = [this, paylineIndex](HandResultType result) {
                                         OnEvaluationReceived(paylineIndex, result);
                                     }});
}

void PaylineEvaluator::OnEvaluationReceived(int paylineIndex, HandResultType result) {
    if (result == HandResultType::Nothing) return;
    const int pay = GameStateManagerBehaviour::CollectWinnings(
        result, BettingSystem::instance->GetCurrentBet(0), 0, true);
    totalWinnings = engine::ToMoney(int64_t{totalWinnings} + pay);
    winInfos.push_back({paylineIndex, pay, result});
}

void PaylineEvaluator::OnPaylineWinCycleComplete() { GameStateController::instance->Continue(); }

bool PaylineGameStateController::InterceptGameState(GameStateType next) {
    if (next != GameStateType::CollectWinnings) return false;
    PaylineEvaluator::instance->EvaluatePaylines();
    return true;
}

}  // namespace casino::poker
