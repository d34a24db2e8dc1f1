#include "poker/games/bonuses/yarrowen/YarrowenDealingSystem.h"

#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenDealingSystem);

void YarrowenDealingSystem::BeginDrawing() {
    for (Hand* hand : GetOtherBettingHands()) hand->HideAllUnheldCards();
    KM100_DealingSystem::BeginDrawing();
}

void YarrowenDealingSystem::PlayDealWinSound(int iHandIndex, HandResultType result) {
    if (iHandIndex == 0)
        AudioManagerBehaviour::PlayDealWinSound();
    else
        KM100_AudioManagerBehaviour::PlayWinSoundFromResult(result);
}

}  // namespace casino::poker
