#include "keno/core/KenoGameState.h"

#include "foundation/UtilityInstance.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

void PickKenoGameState::OnStateBegins() {
    KenoGame& game = *KenoGame::instance;
    game.FillDrawBag();
    isBetweenDraws = KenoGameStateManager::IsPlayingOn();
    if (isBetweenDraws) return;
    KenoPlayBar::instance->EnablePlayBarButtons();
    KenoBettingSystem::instance->ResetAnyBetButtonPressed();
    game.UpdatePickCount(KenoBoard::instance->NumPicked());
}

void PickKenoGameState::OnStateEnds() {
    if (isBetweenDraws) return;
    KenoPlayBar::instance->DisablePlayBarButtons();
    KenoBoard::instance->DisablePicking();
    KenoGame::instance->ClearLastGame();
}

void DrawKenoGameState::OnStateBegins() {
    if (!KenoGameStateManager::IsPlayingOn()) KenoGameStateManager::instance->CollectBet();
    KenoGame::instance->StartDraw();
    KenoDrawAnimation::instance->BeginAnimation();
}

void CollectWinsKenoGameState::OnStateBegins() { KenoGame::instance->CollectWins(); }

void CollectWinsKenoGameState::OnStateEnds() {
    if (!KenoGameStateManager::IsPlayingOn()) KenoPlayBar::instance->ShowGameOver();
}

void BonusKenoGameState::OnStateBegins() { KenoGame::instance->StartBonus(); }

void ServerConnectionKenoGameState::OnStateBegins() {
    // The credits' roll-up ends in this frame too, and belongs to what is posted.
    UtilityInstance::WaitForEndOfFrame([] { KenoGameStateManager::instance->PostRound(); });
}

}  // namespace casino::keno
