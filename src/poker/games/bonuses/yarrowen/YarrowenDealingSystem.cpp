#include "poker/games/bonuses/yarrowen/YarrowenDealingSystem.h"

#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenDealingSystem);

// Cards can be held only when all hands have been dealt, so more than five are dealt faster.
float YarrowenDealingSystem::GetTimePerCard() const {
    const float time = KM100_DealingSystem::GetTimePerCard();
    return IsDealing() ? time * 5 / std::max(GetHandsToDealTo(), 5) : time;
}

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
