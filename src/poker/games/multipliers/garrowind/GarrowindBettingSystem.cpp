#include "poker/games/multipliers/garrowind/GarrowindBettingSystem.h"

#include "poker/games/multipliers/garrowind/GarrowindAudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindBettingSystem);

BetLadder GarrowindBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.handsShowBonus = false;
    return ladder;
}

void GarrowindBettingSystem::PlaySoundForBet(BetButton button) {
    if (button == BetButton::BetMax) return SplitBetBettingSystem::PlaySoundForBet(button);
    const HandBet first = BetOf(0);
    if (GetBet().hands.back().coins > 1)
        GarrowindAudioManagerBehaviour::PlayHighBetSound(first.coins - (first.bonus > 0 ? 1 : 2));
    else
        GarrowindAudioManagerBehaviour::PlayLowBetSound(GetHandsBet() - 1);
}

void GarrowindBettingSystem::OnAutoDeal() {
    GarrowindAudioManagerBehaviour::PlayHighBetSound(5);
    Send<PublicMessage::BetMax>(true);
    SplitBetBettingSystem::OnAutoDeal();
}

}  // namespace casino::poker
