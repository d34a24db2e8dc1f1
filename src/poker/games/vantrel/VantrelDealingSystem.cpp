#include "poker/games/vantrel/VantrelDealingSystem.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/vantrel/VantrelAudioManager.h"
#include "poker/games/vantrel/VantrelPlayScreen.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelDealingSystem);
REGISTER_COMPONENT(VantrelHand);

float VantrelDealingSystem::GetTimePerCard() const {
    const float usualTime = DealingSystem::GetTimePerCard();
    if (!Instance<VantrelPlayScreen>()->isJammingDraw()) return usualTime;
    return std::min(usualTime, GameStateManagerBehaviour::instance->TimePerCardSettings.back() / 2);
}

void VantrelDealingSystem::FinishDrawing() {
    DealingSystem::FinishDrawing();
    VantrelAudioManager::Get().StopFastDealSound();
}

void VantrelDealingSystem::PlayWinSound(int iHandIndex, HandResultType Result) {
    if (Result != HandResultType::Nothing)
        VantrelAudioManager::Get().PlayWinSound(GetHandMultiplier(iHandIndex) > 1);
}

bool VantrelDealingSystem::MayRollUp() const { return !VantrelAudioManager::Get().preRollupSoundsPlaying(); }

void VantrelHand::PlayResultSound(HandResultType result) {
    const bool isDrawn = GameStateManagerBehaviour::GetState() == GameStateType::Drawing;
    if (isDrawn && HandIndex == 0 && AreAllCardsHeld() && result != HandResultType::Nothing)
        VantrelAudioManager::Get().PlayDealtWinAllHeld();
    else
        Hand::PlayResultSound(result);
}

void VantrelHand::playDealCardSound(int, bool, bool) { AudioManagerBehaviour::PlayDealCardSound(); }

}  // namespace casino::poker
