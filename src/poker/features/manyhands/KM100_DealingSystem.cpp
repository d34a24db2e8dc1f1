#include "poker/features/manyhands/KM100_DealingSystem.h"

#include "engine/core/Fields.h"
#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_DealingSystem);

void KM100_DealingSystem::SoundResult(const DealingSystem& dealer, int iHandIndex, HandResultType result) {
    // The roll-up follows the last hand.
    if (iHandIndex >= dealer.GetHandsBet() - 1) return;
    if (dealer.bCountUpWinSounds && result != HandResultType::Nothing)
        KM100_AudioManagerBehaviour::PlayWinSoundFromResult(result);
    else
        KM100_AudioManagerBehaviour::PlayLooseSound();
}

}  // namespace casino::poker
