#include "poker/games/multipliers/vantrel/VantrelDealingSystem.h"

#include "poker/games/multipliers/vantrel/VantrelAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelDealingSystem);
REGISTER_COMPONENT(VantrelHand);

void VantrelDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (Result != HandResultType::Nothing)
        VantrelAudioManager::Get().PlayWinSound(GetHandMultiplier(iHandIndex) > 1);
}

void VantrelHand::playDealCardSound(int, bool, bool) { AudioManagerBehaviour::PlayDealCardSound(); }

}  // namespace casino::poker
