#include "support/AmbrevoPlayer.h"

#include "engine/core/Random.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoBoard.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"

using namespace casino::keno;

bool AmbrevoPlayer::FitsOpenScene() { return casino::Instance<AmbrevoKenoMainBoard>() != nullptr; }

void AmbrevoPlayer::Force(Win) {
    AmbrevoKenoGame& game = *casino::Instance<AmbrevoKenoGame>();
    const AmbrevoKenoBoard& board = *AmbrevoKenoMainBoard::GetBoards().front();
    engine::Random before;
    int hits = 0;
    do {
        before = engine::TheRandom();
        game.StartDraw();
        hits = 0;
        for (const int number : game.GetDrawValues(0)) hits += board.GetValue(number).IsPicked();
    } while (AmbrevoKenoGame::GetPay(board.NumPicked(), hits, 2) == 0);
    engine::TheRandom() = before;
}

void AmbrevoPlayer::PlaceBet(int bet) { KenoBoardsPlayer::PlaceBet(bet == Stake::max ? bet : bet + bet % 2); }

void AmbrevoPlayer::PickSpots(int count) {
    if (FindAlive("Erase")) Press("Erase");
    for (const auto& board : AmbrevoKenoMainBoard::GetBoards()) {
        board->Object().Need("ExpandButton").Need<engine::Button>().Click();
        std::vector<int> numbers = ShuffledNumbers();
        numbers.resize(static_cast<size_t>(count));
        for (const int number : numbers) board->GetValue(number).Need<engine::Button>().Click();
        Press("ExitButton");
    }
}
