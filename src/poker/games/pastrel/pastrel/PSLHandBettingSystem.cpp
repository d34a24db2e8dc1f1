#include "poker/games/pastrel/pastrel/PSLHandBettingSystem.h"

#include "engine/core/Fields.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLHandBettingSystem);

void PSLHandBettingSystem::Describe(engine::Fields& fields) {
    KM100_HandBettingSystem::Describe(fields);
    fields("multiplyMax", MultiplyMax);
}

BetLadder PSLHandBettingSystem::Ladder() const {
    BetLadder ladder = KM100_HandBettingSystem::Ladder();
    ladder.sideMaximum = MultiplyMax;
    return ladder;
}

void PSLHandBettingSystem::Press(BetButton button) {
    KM100_HandBettingSystem::Press(button);
    Send<Message::HideGameOver>();
}

void PSLHandBettingSystem::PlaySoundForBet(BetButton button) {
    if (button == BetButton::BetOne)
        PSLAudioManager::PlayBetPerHand(BetOf(0).Total());
    else
        KM100_HandBettingSystem::PlaySoundForBet(button);
}

}  // namespace casino::poker
