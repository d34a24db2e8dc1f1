#include "keno/single/yselde/YseldeKenoGame.h"

#include "keno/core/KenoGameStateManager.h"
#include "keno/features/ExtraBalls.h"
#include "keno/single/yselde/YseldeKenoAudio.h"
#include "keno/single/yselde/YseldeKenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(YseldeKenoGame);

using GameState = KenoGameStateManager::GameState;

bool YseldeKenoGame::ShouldTriggerYselde(int picks, int hits) {
    const int fewestHits = picks == 10 ? 3 : picks >= 6 ? 2 : 1;
    return hits >= fewestHits && hits < picks;
}

void YseldeKenoGame::DrawAnimationsComplete() {
    if (!ShouldTriggerYselde(gameData.Picks, gameData.Hits)) return KenoGame::DrawAnimationsComplete();
    Start(TriggerYselde());
}

engine::Routine YseldeKenoGame::TriggerYselde() {
    YseldeKenoAudio::PlayBonusStart();
    Instance<YseldeKenoPlayBar>()->AnnounceOffer();
    co_await engine::Seconds(1.785);
    gameData.RoundPayout = GetWinnings();
    Instance<YseldeKenoPlayBar>()->EnableBonusAnimator();
}

void YseldeKenoGame::CancelYselde() { KenoGameStateManager::instance->SetState(GameState::CollectWinnings); }

void YseldeKenoGame::StartYselde() {
    KenoGameStateManager::instance->CollectBet();
    Start(DrawExtraBalls());
}

engine::Routine YseldeKenoGame::DrawExtraBalls() {
    isBonusDraw = true;
    co_await ExtraBalls::instance->Yselde();
    isBonusDraw = false;
    Instance<YseldeKenoPlayBar>()->ShowBonusCompleteBanner(gameData.RoundPayout, GetWinnings());
    KenoGameStateManager::instance->SetState(GameState::CollectWinnings);
}

}  // namespace casino::keno
