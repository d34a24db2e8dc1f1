#include "keno/cards/zp/ZPKenoGameStateIntercept.h"

#include "foundation/Instance.h"
#include "keno/cards/zp/ZPKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoGameStateIntercept);

void ZPKenoGameStateIntercept::Intercept(KenoGameStateManager::GameState newState) {
    if (newState == KenoGameStateManager::GameState::Draw) Start(ApplyMultipliers());
    KenoGameStateIntercept::Intercept(newState);
}

engine::Routine ZPKenoGameStateIntercept::ApplyMultipliers() {
    Lock(*this);
    co_await Instance<ZPKenoGame>()->AnimateMultipliers();
    Unlock(*this);
}

}  // namespace casino::keno
