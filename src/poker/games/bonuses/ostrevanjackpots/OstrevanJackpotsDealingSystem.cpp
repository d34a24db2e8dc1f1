#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotsDealingSystem.h"

#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotsDealingSystem);

void OstrevanJackpotsDealingSystem::PlayDealWinSound(int, HandResultType Result) {
    OstrevanAudioManager::Get().PlayWinSoundFromResult(Result);
}

}  // namespace casino::poker
