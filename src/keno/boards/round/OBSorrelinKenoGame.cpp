#include "keno/boards/round/OBSorrelinKenoGame.h"

#include "engine/core/Fields.h"
#include "keno/boards/board/BoardFace.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/round/OBSorrelinKenoGameStateManager.h"
#include "keno/core/KenoBettingSystem.h"
#include "keno/core/KenoPickScreen.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoGame);

void OBSorrelinKenoGame::Describe(engine::Fields& fields) {
    KenoGame::Describe(fields);
    fields("focusAdditionalDraws", focusAdditionalDraws);
}

BoardFace& OBSorrelinKenoGame::GetDrawnBoard() const {
    const int boardIndex = IsPerformingAdditionalDraws() ? currentSlaveIndex + 1 : 0;
    return Instance<OBSorrelinKenoBoard>()->GetFace(boardIndex);
}

void OBSorrelinKenoGame::UpdatePickCount(int picked) {
    if (KenoBoard::instance->IsQuickPicking() || !KenoGameStateManager::IsPicking()) return;
    const bool hasBet = KenoBettingSystem::instance->HasBet();
    KenoPlayBar::instance->SetQuickPickEnabled(hasBet);
    KenoPlayBar::instance->SetEraseEnabled(hasBet && picked > 0);
    KenoPlayBar::instance->SetStartEnabled(CanStart());
}

void OBSorrelinKenoGame::StartDraw() {
    if (!KenoGameStateManager::IsPlayingOn()) {
        SetMultiplier(1);
        boardPicks = KenoPickScreen::GetPicks();
        KenoPickScreen::ClearPicks();
    }
    hasAlreadyClearedLastGame = false;
    const size_t count = static_cast<size_t>(numDrawnNumbers);
    currentChosen = boardPicks;
    currentChosen.resize(std::min(boardPicks.size(), count));
    for (const int forced : currentChosen) std::erase(drawBag, forced);
    while (currentChosen.size() < count) currentChosen.push_back(DrawFromBag());
}

int OBSorrelinKenoGame::DrawFromBag() {
    const int number = drawBag.at(0);
    drawBag.erase(drawBag.begin());
    return number;
}

void OBSorrelinKenoGame::DrawAnimationsComplete() {
    KenoGameStateManager& manager = *KenoGameStateManager::instance;
    BoardFace& drawn = GetDrawnBoard();
    gameData.RoundPayout += drawn.myWinnings();
    if (Instance<OBSorrelinKenoBoard>()->HasActiveSlaveBoard()) {
        manager.PlayAdditionalRounds(true);
        manager.SetState(GameState::CollectWinnings);
    }
    OnDrawComplete.Raise(drawn);
    Start(ContinueAdditionalDraws(drawn));
}

engine::Routine OBSorrelinKenoGame::ShowResult(BoardFace& drawn) { return drawn.StartSparkleAnimation(); }

engine::Routine OBSorrelinKenoGame::ContinueAdditionalDraws(BoardFace& drawn) {
    KenoGameStateManager& manager = *KenoGameStateManager::instance;
    OBSorrelinKenoBoard& board = *Instance<OBSorrelinKenoBoard>();
    co_await ShowResult(drawn);
    // Bets fill the boards in their order, so those that play are the first ones.
    if (drawn.BoardIndex() == board.GetActiveSlaveCount()) {
        board.UnFocusBoards();
        FinishBoards();
        co_return;
    }
    manager.SetState(GameState::Pick);
    co_await engine::Seconds(0.1);
    currentSlaveIndex = drawn.BoardIndex();
    if (focusAdditionalDraws) board.FocusSlaveBoard(currentSlaveIndex, false);
    manager.SetState(GameState::Draw);
}

void OBSorrelinKenoGame::FinishBoards() {
    OBSorrelinKenoGameStateManager& manager = *Instance<OBSorrelinKenoGameStateManager>();
    manager.PlayAdditionalRounds(false);
    manager.SetState(GameState::CollectWinnings, true);
}

void OBSorrelinKenoGame::OnRollupComplete() {
    Instance<OBSorrelinKenoGameStateManager>()->StoreLastPaid(GetWinnings());
    KenoGame::OnRollupComplete();
}

void OBSorrelinKenoGame::ClearLastGame() {
    hasAlreadyClearedLastGame = true;
    if (!KenoGameStateManager::IsPlayingOn()) gameData.RoundPayout = 0;
    KenoGame::ClearLastGame();
}

}  // namespace casino::keno
