#include "poker/games/pastrel/pastrel/PSLHand.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLHand);

void PSLHand::playDealCardSound(int iCardIndex, bool, bool bDraw) {
    if (!GameStateManagerBehaviour::IsTurboSpeed())
        AudioManagerBehaviour::PlayDealCardSound();
    else if (!bDraw && iCardIndex == cardsInHand - 1)
        PSLAudioManager::PlayTurboDeal();
}

}  // namespace casino::poker
