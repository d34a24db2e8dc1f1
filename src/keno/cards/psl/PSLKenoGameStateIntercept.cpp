#include "keno/cards/psl/PSLKenoGameStateIntercept.h"

#include "foundation/Instance.h"
#include "keno/cards/psl/PSLKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoGameStateIntercept);

void PSLKenoGameStateIntercept::Intercept(KenoGameStateManager::GameState newState) {
    if (newState == KenoGameStateManager::GameState::Draw) Instance<PSLKenoGame>()->SetBonusEligibility();
    KenoGameStateIntercept::Intercept(newState);
}

}  // namespace casino::keno
