#include "keno/core/KenoGame.h"

#include "engine/core/Fields.h"
#include "engine/core/Random.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoBoard.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/core/KenoPlayBar.h"
#include "webclient/APIInterface.h"
#include "webclient/CreditsInPlay.h"
#include "webclient/network/NetworkManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoGame);

void KenoGame::Describe(engine::Fields& fields) {
    fields("minimumPicks", minimumPicks)("maximumPicks", maximumPicks);
    fields("quickPicks", defaultNumQuickPicks)("drawnNumbers", numDrawnNumbers);
}

void KenoGame::OnEnable() {
    Listen(KenoBoard::OnHit, &KenoGame::OnHit);
    Listen(KenoBoard::OnUpdatePicks, &KenoGame::UpdatePickCount);
    Listen(KenoDrawAnimation::OnCompleteDrawAnimation, &KenoGame::DrawAnimationsComplete);
    Listen(KenoPlayBar::OnRollupComplete, &KenoGame::OnRollupComplete);
    Listen(CreditsInPlay::OnClearLastRound, &KenoGame::ClearLastGame);
    Listen(NetworkManager::OnNetworkBecameUnreachable, &KenoGame::OnNetworkBecameUnreachable);
}

void KenoGame::OnStart() { KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Pick); }

void KenoGame::SetMultiplier(float value) {
    gameData.SetMultiplier(value);
    OnMultiplierUpdated.Raise(value);
}

int KenoGame::GetWinnings() const {
    return KenoGameStateManager::instance->CalculateWinnings(gameData.Picks, gameData.Hits, gameData.Bet);
}

WinSize KenoGame::GetWinSize() const {
    const int64_t winnings = GetWinnings(), stake = std::max(KenoBettingSystem::instance->GetTotalBet(), 1);
    // A win that is photographed for the operator is big at any stake.
    const int photographed = APIInterface::GetScreenTotal();
    if (winnings >= 50 * stake || (photographed > 0 && winnings >= photographed)) return WinSize::Big;
    return winnings >= 10 * stake ? WinSize::Medium : WinSize::Small;
}

void KenoGame::CollectWins() {
    const int winnings = GetWinnings();
    if (winnings < 1) return KenoGameStateManager::instance->FinishCollectWinningsGameState();
    KenoPlayBar::instance->Rollup(winnings);
    KenoPlayBar::instance->RollupCredits(winnings);
}

void KenoGame::OnRollupComplete() {
    if (KenoGameStateManager::IsPlayingOn()) return;
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::ServerConnection);
}

void KenoGame::DrawAnimationsComplete() {
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::CollectWinnings);
}

bool KenoGame::CanWin(int picks) const {
    return KenoGameStateManager::instance->GetPaytable().GetLowestPayingHits(picks) > 0;
}

int KenoGame::GetQuickPicks(int lastPicks) const {
    const int picks = std::min(lastPicks, maximumPicks);
    return picks >= minimumPicks && CanWin(picks) ? picks : defaultNumQuickPicks;
}

bool KenoGame::CanStart() const {
    const KenoBoard& board = *KenoBoard::instance;
    return KenoGameStateManager::IsPicking() && !board.IsQuickPicking() &&
           board.NumPicked() >= minimumPicks && KenoBettingSystem::instance->HasBet() &&
           CanWin(board.NumPicked());
}

void KenoGame::UpdatePickCount(int picked) {
    if (KenoBoard::instance->IsQuickPicking()) return;
    const KenoBettingSystem& bets = *KenoBettingSystem::instance;
    KenoPlayBar::instance->SetEraseEnabled(!bets.MustBetFirst() && picked > 0 && bets.HasBet());
    KenoPlayBar::instance->SetStartEnabled(CanStart());
}

void KenoGame::FillDrawBag() {
    drawBag.resize(highestNumber);
    std::iota(drawBag.begin(), drawBag.end(), 1);
    engine::TheRandom().Shuffle(std::span(drawBag));
}

int KenoGame::DrawFromBag() {
    const int number = KenoPickScreen::HasPicks() ? KenoPickScreen::GetNextPick() : drawBag.front();
    if (const auto place = std::ranges::find(drawBag, number); place != drawBag.end()) drawBag.erase(place);
    return number;
}

void KenoGame::StartDraw() {
    SetMultiplier(1);
    currentChosen.resize(static_cast<size_t>(numDrawnNumbers));
    std::ranges::generate(currentChosen, [this] { return DrawFromBag(); });
}

void KenoGame::ClearLastGame() {
    SetMultiplier(1);
    currentChosen.clear();
    KenoBoard::instance->EraseAllHits();
    KenoDrawAnimation::instance->ClearChosenInstances();
    KenoPlayBar::instance->HideWin();
    KenoPlayBar::instance->HideGameOver();
    gameData.Credits = KenoGameStateManager::instance->GetCredits();
    gameData.Picks = KenoBoard::instance->NumPicked();
    gameData.Hits = KenoBoard::instance->Hits();
    gameData.Bet = KenoBettingSystem::instance->GetCurrentBet();
    OnClearLastGame.Raise();
}

}  // namespace casino::keno
