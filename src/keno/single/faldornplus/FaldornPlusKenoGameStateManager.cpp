#include "keno/single/faldornplus/FaldornPlusKenoGameStateManager.h"

#include "keno/core/KenoGameState.h"
#include "keno/single/faldornplus/FaldornPlusKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornPlusKenoGameStateManager);

namespace {

class BonusFaldornPlusKenoGameState : public BonusKenoGameState {
    void OnStateBegins() override { Instance<FaldornPlusKenoGame>()->StartYselde(); }
};

}  // namespace

std::shared_ptr<KenoGameState> FaldornPlusKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Bonus) return std::make_shared<BonusFaldornPlusKenoGameState>();
    return KenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
