#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"

#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoGame);

int AmbrevoKenoGame::GetPay(int picks, int hits, int bet) {
    return KenoGameStateManager::instance->CalculateWinnings(picks, hits, bet / 2, 1);
}

int AmbrevoKenoGame::GetWinnings() const {
    int winnings = 0;
    for (const auto& board : AmbrevoKenoMainBoard::GetBoards()) winnings += board->myWinnings();
    return winnings;
}

bool AmbrevoKenoGame::CanStart() const {
    return KenoGame::CanStart() &&
           std::ranges::all_of(AmbrevoKenoMainBoard::GetBoards(),
                               [this](const auto& board) { return board->NumPicked() >= minimumPicks; });
}

void AmbrevoKenoGame::OnPicksChanged() const {
    const bool hasPicks = std::ranges::any_of(AmbrevoKenoMainBoard::GetBoards(),
                                              [](const auto& board) { return board->NumPicked() > 0; });
    KenoPlayBar::instance->SetEraseEnabled(hasPicks);
    KenoPlayBar::instance->SetStartEnabled(CanStart());
}

void AmbrevoKenoGame::StartDraw() {
    AmbrevoKenoZP::instance->OnKenoDraw();
    for (std::vector<int>& numbers : drawValues) {
        FillDrawBag();
        numbers.assign(drawBag.begin(), drawBag.begin() + numDrawnNumbers);
    }
}

void AmbrevoKenoGame::ClearLastGame() {
    AmbrevoKenoZP::instance->ResetBoardMultipliers();
    KenoGame::ClearLastGame();
}

}  // namespace casino::keno
