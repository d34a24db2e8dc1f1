#include "poker/framework/round/GameStateController.h"

#include "engine/core/Failure.h"

namespace casino::poker {

REGISTER_COMPONENT(GameStateController);

void GameStateController::OnEnable() {
    ListenTo<Message::CustomGameStateBegins>(&GameStateController::Intercept);
}

void GameStateController::Intercept(GameStateType t) {
    // Either call may let this change go on, or replace it. Its answer then no longer matters.
    const int change = ++changes;
    isWaiting = isIntercepted = true;
    OnChange.Raise(t);
    if (change != changes) return;
    const bool isLocked = InterceptGameState(t);
    if (change == changes && !isLocked) Continue();
}

void GameStateController::Continue() {
    isIntercepted = false;
    GoOnUnlessLocked();
}

void GameStateController::Unlock(engine::Component& holder) {
    locks.Release(holder);
    GoOnUnlessLocked();
}

void GameStateController::LockWhile(engine::Component& holder, engine::Routine routine) {
    locks.TakeWhile(holder, std::move(routine));
}

std::string GameStateController::Holders() const {
    return isIntercepted ? engine::PlaceOf(this) : locks.Holders();
}

void GameStateController::GoOnUnlessLocked() {
    if (!isWaiting || isIntercepted || locks.IsLocked()) return;
    isWaiting = false;
    Send<Message::CustomGameStateEnds>();
}

}  // namespace casino::poker
