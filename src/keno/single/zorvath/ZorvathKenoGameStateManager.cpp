#include "keno/single/zorvath/ZorvathKenoGameStateManager.h"

#include "keno/core/KenoGameState.h"
#include "keno/single/zorvath/ZorvathKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(ZorvathKenoGameStateManager);

namespace {

class BonusZorvathKenoGameState : public BonusKenoGameState {
    void OnStateBegins() override { Instance<ZorvathKenoGame>()->StartYselde(); }
};

}  // namespace

std::shared_ptr<KenoGameState> ZorvathKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Bonus) return std::make_shared<BonusZorvathKenoGameState>();
    return KenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
