#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"

#include "engine/core/Fields.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoDashboard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoWinAnimation.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoMainBoard);

void AmbrevoKenoMainBoard::Describe(engine::Fields& fields) {
    KenoBoard::Describe(fields);
    fields("boards", boards);
}

void AmbrevoKenoMainBoard::OnEnable() {
    Listen(KenoGameStateManager::OnGameStateBegins, &AmbrevoKenoMainBoard::OnGameStateBegins);
}

void AmbrevoKenoMainBoard::OnStart() {
    for (const auto& board : boards) board->SetPicking(false);
    QuickPickAll();
}

void AmbrevoKenoMainBoard::QuickPickAll() const {
    for (const auto& board : boards) board->QuickPick();
}

void AmbrevoKenoMainBoard::EraseAllPicks() {
    for (const auto& board : boards) board->EraseAllPicks();
}

void AmbrevoKenoMainBoard::EraseAllHits() {
    winCycle.Stop();
    for (const auto& board : boards) board->EraseAllHits();
}

void AmbrevoKenoMainBoard::OnBoardButtonPressed(const AmbrevoKenoBoard& chosen) {
    if (!KenoGameStateManager::IsPicking()) return;
    for (const auto& board : boards)
        if (board.Get() != &chosen) board->GetDashboard().Hide();
    chosen.GetDashboard().Show();
    KenoGame::instance->ClearLastGame();
}

void AmbrevoKenoMainBoard::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::Draw)
        for (const auto& board : boards) board->GetDashboard().Hide();
    for (const auto& board : boards) board->GetDashboard().AllowTouch(KenoGameStateManager::IsPicking());
    // A round without a win never announces `CollectWinnings`: its last flashes end on their own.
    if (state != KenoGameStateManager::GameState::CollectWinnings) return;
    for (const auto& board : boards) board->ShowWin();
    winCycle.Stop();
    winCycle = Start(CycleWinAnimations());
}

engine::Routine AmbrevoKenoMainBoard::CycleWinAnimations() {
    std::vector<AmbrevoKenoBoard*> winners;
    for (const auto& board : boards)
        if (board->BoardIndex() > 0 && board->HasWin()) winners.push_back(board.Get());
    const bool hasOwnWin = boards.front()->HasWin();
    constexpr size_t passes = 10'000;
    for (size_t pass = 0; pass < passes && (hasOwnWin || !winners.empty()); ++pass) {
        if (hasOwnWin) co_await boards.front()->GetWinAnimation().Play();
        if (!winners.empty()) co_await winners[pass % winners.size()]->GetWinAnimation().Play();
    }
}

}  // namespace casino::keno
