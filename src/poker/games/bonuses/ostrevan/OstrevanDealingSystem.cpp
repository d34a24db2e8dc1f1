#include "poker/games/bonuses/ostrevan/OstrevanDealingSystem.h"

#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanDealingSystem);

void OstrevanDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (iHandIndex < GetHandsBet()) OstrevanAudioManager::Get().PlayWinSoundFromResult(Result);
}

}  // namespace casino::poker
