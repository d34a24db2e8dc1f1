#include "keno/single/zorvath/ZorvathKenoGame.h"

#include "keno/core/KenoBoard.h"
#include "keno/core/KenoPaytableBoard.h"
#include "keno/features/BonusBanner.h"
#include "keno/features/ExtraBalls.h"

namespace casino::keno {

REGISTER_COMPONENT(ZorvathKenoGame);

using GameState = KenoGameStateManager::GameState;

void ZorvathKenoGame::DrawAnimationsComplete() {
    const bool hasBonus = KenoBoard::instance->IsChosenAHit(currentChosen.back());
    KenoGameStateManager::instance->SetState(hasBonus ? GameState::Bonus : GameState::CollectWinnings);
}

engine::Routine ZorvathKenoGame::PlayBonus() {
    SetMultiplier(3);
    KenoPaytableBoard::instance->ShowHeader("ALL PAYS ×3");
    // Any sooner, the banner would cover the last ball and its lightning.
    co_await engine::Seconds(0.75);
    co_await BonusBanner::instance->BonusAnimation();
    co_await ExtraBalls::instance->Yselde();
    KenoPaytableBoard::instance->ShowHeader("3X WIN");
    KenoGameStateManager::instance->SetState(GameState::CollectWinnings);
}

}  // namespace casino::keno
