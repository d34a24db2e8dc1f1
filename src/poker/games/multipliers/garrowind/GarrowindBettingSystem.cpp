#include "poker/games/multipliers/garrowind/GarrowindBettingSystem.h"

#include "engine/core/Fields.h"
#include "poker/games/multipliers/garrowind/GarrowindAudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindBettingSystem);

BetLadder GarrowindBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.handsShowBonus = false;
    return ladder;
}

// Once every hand plays, bet one raises them all.
Bet GarrowindBettingSystem::NextBet(BetButton button, const Bet& from) const {
    const int last = from.hands.back().coins;
    const bool raisesAll = button == BetButton::BetOne && last > 0 && last < MaximumBetPerHand;
    return SplitBetBettingSystem::NextBet(raisesAll ? BetButton::BetAllHands : button, from);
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
