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
    const bool isHeld = InterceptGameState(t);
    if (change == changes && !isHeld) Continue();
}

void GameStateController::Continue() {
    isIntercepted = false;
    GoOnUnlessHeld();
}

void GameStateController::Release(engine::Component& holder) {
    holds.Release(holder);
    GoOnUnlessHeld();
}

void GameStateController::HoldWhile(engine::Component& holder, engine::Routine routine) {
    holds.TakeWhile(holder, std::move(routine));
}

std::string GameStateController::Holders() const {
    return isIntercepted ? engine::PlaceOf(this) : holds.Holders();
}

void GameStateController::GoOnUnlessHeld() {
    if (!isWaiting || isIntercepted || holds.IsHeld()) return;
    isWaiting = false;
    Send<Message::CustomGameStateEnds>();
}

}  // namespace casino::poker
