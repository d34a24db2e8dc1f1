#include "keno/single/faldorn/FaldornKenoIntercept.h"

#include "keno/single/faldorn/FaldornKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(FaldornKenoIntercept);

void FaldornKenoIntercept::Intercept(KenoGameStateManager::GameState newState) {
    if (newState == KenoGameStateManager::GameState::Draw) Instance<FaldornKenoGame>()->DrawDinoEggs();
    KenoGameStateIntercept::Intercept(newState);
}

}  // namespace casino::keno
