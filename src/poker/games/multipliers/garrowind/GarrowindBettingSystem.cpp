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

void GarrowindBettingSystem::PlaySoundForBet(BetButton) {
    // OnAutoDeal, which follows, plays the full bet's own sound.
    if (IsMaxBet()) return AudioManagerBehaviour::PlayButtonClick();
    if (GetBet().hands.back().coins > 1)
        GarrowindAudioManagerBehaviour::PlayHighBetSound(BetOf(0).coins - 2);
    else
        GarrowindAudioManagerBehaviour::PlayLowBetSound(GetHandsBet() - 1);
}

void GarrowindBettingSystem::OnAutoDeal() {
    GarrowindAudioManagerBehaviour::PlayHighBetSound(4);
    Send<PublicMessage::BetMax>(true);
    SplitBetBettingSystem::OnAutoDeal();
}

}  // namespace casino::poker
