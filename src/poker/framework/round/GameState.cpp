#include "poker/framework/round/GameState.h"

#include "foundation/catalogue/PlayMode.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "services/support/UserGameData.h"
#include "webclient/APIInterface.h"

namespace casino::poker {

namespace {

// A developer's rounds are kept for the testing panel.
bool IsRoundRecorded() { return APIInterface::GetUser().dev; }

void RecordDeal() {
    const Paytable* paytable = GameStateManagerBehaviour::GetActivePaytable();
    if (!paytable) return;
    UserGameData::OnDealt(
        DealingSystem::instance->GetHand(0).GetCodes(), BettingSystem::instance->GetTotalBet(),
        GameStateManagerBehaviour::instance->GetGame(), paytable->family, !PlayMode::IsTraining());
}

void RecordDraw() {
    const Hand& hand = DealingSystem::instance->GetHand(0);
    UserGameData::OnDrawn(hand.GetCodes(), hand.GetCardsHeld());
}

}  // namespace

std::shared_ptr<GameState> GameState::Make(GameStateType type) {
    switch (type) {
        case GameStateType::WaitingForDeal:
            return std::make_shared<WaitingForDealGameState>();
        case GameStateType::Dealing:
            return std::make_shared<DealingGameState>();
        case GameStateType::WaitingForDraw:
            return std::make_shared<WaitingForDrawGameState>();
        case GameStateType::Drawing:
            return std::make_shared<DrawingGameState>();
        case GameStateType::CollectWinnings:
            return std::make_shared<CollectWinningsGameState>();
        case GameStateType::Custom:
            return std::make_shared<CustomGameState>();
        case GameStateType::Pause:
            return std::make_shared<PauseGameState>();
        case GameStateType::None:
            break;
    }
    return nullptr;
}

void WaitingForDealGameState::Begin() {
    GameStateManagerBehaviour::instance->TopUpWhenBroke();
    Send<Message::ResetAnyBetButtonPressed>();
    Send<Message::EnableMoreGamesButtons>();
    Send<Message::EnablePickButton>();
    Send<Message::TestBetButtons>();
}

void WaitingForDealGameState::Finish() {
    Send<Message::ReplaceAllCardsInAllPacksAndShuffle>();
    Send<Message::DisableMoreGamesButtons>();
    Send<Message::DisablePickButton>();
    Send<PublicMessage::PeekDealBegins>();
    DealingSystem::instance->PeekDeal();
}

void DealingGameState::Begin() {
    if (IsRoundRecorded()) UserGameData::OnDeal(GameStateManagerBehaviour::GetCash());
    GameStateManagerBehaviour::instance->BeginDeal();
    Send<Message::ZeroDealWinnings>();
    Send<Message::ZeroAllResults>();
    Send<Message::AnnounceHandsBet>();
    DealingSystem::instance->BeginDealing();
}

void DealingGameState::Update() { DealingSystem::instance->UpdateDeal(); }

void DealingGameState::Finish() {
    DealingSystem::instance->FinishDealing();
    if (IsRoundRecorded()) RecordDeal();
}

void WaitingForDrawGameState::Finish() {
    Send<PublicMessage::PeekDrawBegins>();
    DealingSystem::instance->PeekDraw();
}

void DrawingGameState::Begin() { DealingSystem::instance->BeginDrawing(); }
void DrawingGameState::Update() { DealingSystem::instance->UpdateDraw(); }

void DrawingGameState::Finish() {
    if (IsRoundRecorded()) RecordDraw();
    DealingSystem::instance->FinishDrawing();
}

void CollectWinningsGameState::Begin() {
    listening = {On<PublicMessage::AnnounceRollupDuration>().Add([this](float) { isCounted = false; }),
                 On<Message::JamRollup>().Add([this](bool) { isCounted = true; }),
                 On<Message::RollUpFinished>().Add([this](float) { isCounted = true; })};
    Send<Message::TotalWinnings>();
    Send<Message::ResetPickedCards>();
    Send<Message::SetJamButtonEnabled>();
    Send<Message::SetDealButtonDisabled>();
}

void CollectWinningsGameState::Update() {
    if (isCounted) GameStateManagerBehaviour::SetState(GameStateType::WaitingForDeal);
}

void CollectWinningsGameState::Finish() {
    StopListening();
    Send<Message::SetJamButtonDisabled>();
    Send<Message::SetDealButtonDisabled>();
}

void CollectWinningsGameState::StopListening() {
    for (engine::Subscription& subscription : listening) subscription.End();
}

}  // namespace casino::poker
