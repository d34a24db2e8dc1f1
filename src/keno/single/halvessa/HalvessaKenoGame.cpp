#include "keno/single/halvessa/HalvessaKenoGame.h"

#include "keno/features/FreeGames.h"
#include "keno/features/halvessa/HalvessaKenoAudio.h"
#include "keno/single/halvessa/HalvessaKenoBoard.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaKenoGame);

using GameState = KenoGameStateManager::GameState;

int HalvessaKenoGame::GetWinnings() const {
    return FreeGames::instance->HasBegun() ? FreeGames::instance->Winnings() : GetDrawWinnings();
}

int HalvessaKenoGame::GetWinningsSoFar() const {
    return FreeGames::instance->HasBegun() ? FreeGames::instance->WinningsSoFar(GetDrawWinnings())
                                           : GetDrawWinnings();
}

void HalvessaKenoGame::DrawAnimationsComplete() {
    if (FreeGames::instance->IsBonusRound()) return KenoGame::DrawAnimationsComplete();
    HalvessaKenoBoard& board = *Instance<HalvessaKenoBoard>();
    board.SpawnScarab();
    if (!board.IsLastBallAHit() || !IsWin()) return KenoGame::DrawAnimationsComplete();
    HalvessaKenoAudio::HitFinal();
    KenoGameStateManager::instance->SetState(GameState::Bonus);
}

}  // namespace casino::keno
