#include "keno/single/halvessa/HalvessaKenoGame.h"

#include "keno/core/KenoPlayBar.h"
#include "keno/features/halvessa/HalvessaKenoAudio.h"
#include "keno/single/halvessa/HalvessaKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaKenoGame);

using GameState = KenoGameStateManager::GameState;

void HalvessaKenoGame::CollectWins() {
    WithFreeGames::CollectWins();
    KenoPlayBar::instance->ShowJam(false);
}

void HalvessaKenoGame::PaidDrawComplete() {
    HalvessaKenoBoard& board = *Instance<HalvessaKenoBoard>();
    board.SpawnScarab();
    if (!board.IsLastBallAHit() || !IsWin()) return WithFreeGames::PaidDrawComplete();
    HalvessaKenoAudio::HitFinal();
    KenoGameStateManager::instance->SetState(GameState::Bonus);
}

}  // namespace casino::keno
