#include "poker/games/plain/obrelle/OBR_DealingSystem.h"

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_DealingSystem);

void OBR_DealingSystem::PlayDealWinSound(int, HandResultType) { AudioManagerBehaviour::PlayDealWinSound(); }

float OBR_DealingSystem::GetTimePerCard() const {
    const float seconds = DealingSystem::GetTimePerCard();
    return IsDealing() && seconds == 0 ? 0.01f : seconds;
}

}  // namespace casino::poker
