#include "poker/games/ostrevanjackpots/OstrevanJackpotsDealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/games/ostrevan/OstrevanAudioManager.h"
#include "poker/games/ostrevanjackpots/OstrevanJackpotPlayScreen.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotsDealingSystem);

void OstrevanJackpotsDealingSystem::PlayDealWinSound(int, HandResultType Result) {
    OstrevanAudioManager::Get().PlayWinSoundFromResult(Result);
}

float OstrevanJackpotsDealingSystem::GetTimePerCard() const {
    return OstrevanJackpotPlayScreen::IsJammingDraw() ? 0.01f : OstrevanDealingSystem::GetTimePerCard();
}

}  // namespace casino::poker
