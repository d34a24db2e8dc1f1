#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

REGISTER_COMPONENT(KenoGameStateIntercept);

void KenoGameStateIntercept::Unlock(engine::Component& holder) {
    locks.Release(holder);
    GoOnUnlessLocked();
}

void KenoGameStateIntercept::Intercept(KenoGameStateManager::GameState) {
    isWaiting = true;
    GoOnUnlessLocked();
}

void KenoGameStateIntercept::ContinueGameState() {
    isWaiting = false;
    KenoGameStateManager::instance->ContinueGameState();
}

void KenoGameStateIntercept::GoOnUnlessLocked() {
    if (isWaiting && !locks.IsLocked()) ContinueGameState();
}

}  // namespace casino::keno
