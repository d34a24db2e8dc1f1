#include "keno/single/faldornplus/FaldornPlusKenoGame.h"

#include "keno/core/KenoGameStateManager.h"
#include "keno/features/BonusBanner.h"
#include "keno/features/ExtraBalls.h"
#include "keno/features/faldorn/FaldornPlusKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornPlusKenoGame);

using GameState = KenoGameStateManager::GameState;

void FaldornPlusKenoGame::DrawAnimationsComplete() {
    const bool hasBonus = IsWin() && GetEggs().Hatched() >= 2;
    KenoGameStateManager::instance->SetState(hasBonus ? GameState::Bonus : GameState::CollectWinnings);
}

engine::Routine FaldornPlusKenoGame::PlayBonus() {
    FaldornPlusKenoAudio::PlayBonusYell();
    co_await BonusBanner::instance->BonusAnimation();
    co_await ExtraBalls::instance->Yselde();
    KenoGameStateManager::instance->SetState(GameState::CollectWinnings);
}

}  // namespace casino::keno
