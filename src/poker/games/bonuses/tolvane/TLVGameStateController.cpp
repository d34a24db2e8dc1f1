#include "poker/games/bonuses/tolvane/TLVGameStateController.h"

#include "poker/features/bonus/BonusManager.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/bonuses/tolvane/BonusMode.h"
#include "poker/games/bonuses/tolvane/TLVSplitHandInterfaceBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(TLVGameStateController);

bool TLVGameStateController::InterceptGameState(GameStateType NextState) {
    const bool isCollecting = NextState == GameStateType::CollectWinnings;
    if ((!isCollecting && NextState != GameStateType::WaitingForDeal) ||
        !BonusManager::instance->IsActiveBonus())
        return false;
    blinkHandIndicators(isCollecting);
    if (!isCollecting) LockWhile(*BonusMode::instance, BonusMode::instance->Activate());
    return false;
}

void TLVGameStateController::blinkHandIndicators(bool blink) {
    for (const auto& hand : DealingSystem::instance->Hands)
        hand->Need<TLVSplitHandInterfaceBehaviour>().SetBlinkIndicators(blink);
}

}  // namespace casino::poker
