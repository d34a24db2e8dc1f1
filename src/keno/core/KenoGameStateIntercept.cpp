#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoGameStateIntercept);

void KenoGameStateIntercept::Release(engine::Component& holder) {
    holds.Release(holder);
    GoOnUnlessHeld();
}

void KenoGameStateIntercept::Intercept(KenoGameStateManager::GameState) {
    isWaiting = true;
    GoOnUnlessHeld();
}

void KenoGameStateIntercept::ContinueGameState() {
    isWaiting = false;
    KenoGameStateManager::instance->ContinueGameState();
}

void KenoGameStateIntercept::GoOnUnlessHeld() {
    if (isWaiting && !holds.IsHeld()) ContinueGameState();
}

}  // namespace casino::keno
