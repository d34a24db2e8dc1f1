#include "poker/features/manyhands/KM100_HandBettingSystem.h"

#include "poker/features/manyhands/KM100_AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_HandBettingSystem);

BetLadder KM100_HandBettingSystem::Ladder() const {
    BetLadder ladder = BasicBetHandBettingSystem::Ladder();
    ladder.initial = BetLadder::Start::FirstHand;
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.betMaxCountsAsPress = true;
    return ladder;
}

void KM100_HandBettingSystem::PlaySoundForBet(BetButton button) {
    if (button == BetButton::SelectHands)
        KM100_AudioManagerBehaviour::PlaySelectHands(GetHandsBet());
    else if (button == BetButton::BetOne)
        KM100_AudioManagerBehaviour::PlayBetPerHand(GetBetPerHand() + GetBonusBet(0));
    else
        BasicBetHandBettingSystem::PlaySoundForBet(button);
}

}  // namespace casino::poker
