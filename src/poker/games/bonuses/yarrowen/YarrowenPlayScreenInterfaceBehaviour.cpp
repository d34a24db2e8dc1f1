#include "poker/games/bonuses/yarrowen/YarrowenPlayScreenInterfaceBehaviour.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "webclient/CreditsInPlay.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenPlayScreenInterfaceBehaviour);

namespace {

using YarrowenScreen = YarrowenPlayScreenInterfaceBehaviour;

bool IsNothingHeld() { return DealingSystem::instance->GetHand(0).CountHeld() == 0; }

}  // namespace

void YarrowenScreen::Describe(engine::Fields& fields) {
    PlayScreenInterfaceBehaviour::Describe(fields);
    fields("dealSummary", dealSummary)("drawSummary", drawSummary);
    fields("holdReminder", holdReminder)("blinkHold", blinkHold);
}

void YarrowenScreen::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    ListenTo<PublicMessage::DealEvaluationsBegin>(&YarrowenScreen::DealEvaluationsBegin);
    ListenTo<PublicMessage::EvaluationsBegin>(&YarrowenScreen::DrawEvaluationsBegin);
    ListenTo<PublicMessage::DealEvaluationReceived>(&YarrowenScreen::DealEvaluationsReceived);
    ListenTo<PublicMessage::FinalEvaluationReceived>(&YarrowenScreen::DealFinalReceived);
    Listen(CreditsInPlay::OnClearLastRound, &YarrowenScreen::ShowPays);
    // Only now can a card be held.
    Listen(On<Message::EnableDrawButton>(), [this](float) {
        blinkHold->SetActive(std::ranges::any_of(DealingSystem::instance->Hands, [](const auto& hand) {
            return hand->GetResult() != HandResultType::Nothing;
        }));
    });
}

void YarrowenScreen::OnPaytableSet(const Paytable& paytable) {
    PlayScreenInterfaceBehaviour::OnPaytableSet(paytable);
    ShowPays();
}

void YarrowenScreen::SetTotalBet(const std::string& iTotalBet) {
    PlayScreenInterfaceBehaviour::SetTotalBet(iTotalBet);
    ShowPays();
}

void YarrowenScreen::ShowPays() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    hideWinContainers();
    dealSummary->ShowPays(*paytable, BettingSystem::instance->GetCurrentDealBet(0));
    drawSummary->ShowPays(*paytable, BettingSystem::instance->GetCurrentBet(0));
}

void YarrowenScreen::hideWinContainers() {
    dealSummary->Clear();
    drawSummary->Clear();
}

void YarrowenScreen::DealEvaluationsBegin() {
    hideWinContainers();
    showHoldReminder = true;
    EvalCount = 0;
}

void YarrowenScreen::DrawEvaluationsBegin() {
    blinkHold->SetActive(false);
    EvalCount = 0;
}

void YarrowenScreen::DealEvaluationsReceived(HandResultType result) {
    dealSummary->Add(result, DealingSystem::instance->GetHand(EvalCount++).GetDealWinnings());
}

void YarrowenScreen::DealFinalReceived(HandResultType result) {
    drawSummary->Add(result, DealingSystem::instance->GetHand(EvalCount++).GetDrawWinnings());
}

void YarrowenScreen::CardClicked() {
    holdReminder->SetActive(false);
    blinkHold->SetActive(IsNothingHeld());
}

void YarrowenScreen::Draw() {
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDraw) return;
    const bool asksFirst = IsNothingHeld() && std::exchange(showHoldReminder, false);
    holdReminder->SetActive(asksFirst);
    if (asksFirst)
        blinkHold->SetActive(false);
    else
        PlayScreenInterfaceBehaviour::Draw();
}

}  // namespace casino::poker
