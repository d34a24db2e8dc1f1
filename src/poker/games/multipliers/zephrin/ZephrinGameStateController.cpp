#include "poker/games/multipliers/zephrin/ZephrinGameStateController.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(ZephrinGameStateController);

void ZephrinGameStateController::Describe(engine::Fields& fields) { fields("listener", Listener); }

bool ZephrinGameStateController::InterceptGameState(GameStateType NextState) {
    if (NextState != GameStateType::Dealing) return false;
    Listener->onDealIntercepted();
    return true;
}

}  // namespace casino::poker
