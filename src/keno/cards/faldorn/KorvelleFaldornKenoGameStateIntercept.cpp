#include "keno/cards/faldorn/KorvelleFaldornKenoGameStateIntercept.h"

#include "foundation/Instance.h"
#include "keno/cards/faldorn/KorvelleFaldornKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornKenoGameStateIntercept);

void KorvelleFaldornKenoGameStateIntercept::Intercept(KenoGameStateManager::GameState newState) {
    if (newState == KenoGameStateManager::GameState::Draw)
        Instance<KorvelleFaldornKenoCardManager>()->CreateEggs();
    KenoGameStateIntercept::Intercept(newState);
}

}  // namespace casino::keno
