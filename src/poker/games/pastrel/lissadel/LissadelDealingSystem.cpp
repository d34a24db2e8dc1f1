#include "poker/games/pastrel/lissadel/LissadelDealingSystem.h"

#include "poker/features/manyhands/KM100_WinIndicatorController.h"

namespace casino::poker {

REGISTER_COMPONENT(LissadelDealingSystem);
REGISTER_COMPONENT(Combo25HandBettingSystem);
REGISTER_COMPONENT(Combo25HandInterface);

void Combo25HandInterface::LightWinningCards(HandResultType result) {
    StandardNoSplitHandInterfaceBehaviour::LightWinningCards(result);
    handIndicatorObject->Need<engine::Picture>().style.tint =
        KM100_WinIndicatorController::GetIndicatorColor(result);
}

}  // namespace casino::poker
