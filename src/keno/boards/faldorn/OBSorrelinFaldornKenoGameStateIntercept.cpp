#include "keno/boards/faldorn/OBSorrelinFaldornKenoGameStateIntercept.h"

#include "keno/boards/faldorn/OBSorrelinFaldornKenoGame.h"
#include "keno/features/EggField.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinFaldornKenoGameStateIntercept);

void OBSorrelinFaldornKenoGameStateIntercept::Intercept(KenoGameStateManager::GameState newState) {
    if (newState == KenoGameStateManager::GameState::Draw &&
        !OBSorrelinKenoGame::IsPerformingAdditionalDraws())
        Start(EggField::LayInWaves(*this, OBSorrelinFaldornKenoGame::DrawDinoEgg,
                                   KenoGameStateManager::GetGameSpeed() + 0.1f));
    KenoGameStateIntercept::Intercept(newState);
}

}  // namespace casino::keno
