#include "poker/games/multipliers/zephrin/ZephrinSounds.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(ZephrinAudioManagerBehaviour);
REGISTER_COMPONENT(ZephrinDealingSystem);
REGISTER_COMPONENT(ZephrinHand);

void ZephrinAudioManagerBehaviour::Describe(engine::Fields& fields) {
    ResultSounds::Describe(fields);
    fields("fastDealClip", fastDealClip);
}

void ZephrinAudioManagerBehaviour::PlayFastDealSound() {
    if (const auto* sounds = Instance<ZephrinAudioManagerBehaviour>()) sounds->PlayClip(sounds->fastDealClip);
}

void ZephrinHand::playDealCardSound(int iCardIndex, bool, bool bDraw) {
    if (!bDraw || !GameStateManagerBehaviour::IsFastestSpeed())
        AudioManagerBehaviour::PlayDealCardSound();
    else if (HandIndex == 0 && iCardIndex == cardsInHand - 1)
        ZephrinAudioManagerBehaviour::PlayFastDealSound();
}

}  // namespace casino::poker
