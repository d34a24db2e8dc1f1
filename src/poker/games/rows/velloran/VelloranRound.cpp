#include "poker/games/rows/velloran/VelloranRound.h"

#include "foundation/Instance.h"

namespace casino::poker {

REGISTER_COMPONENT(VelloranBettingSystem);
REGISTER_COMPONENT(VelloranDealingSystem);
REGISTER_COMPONENT(VelloranHand);
REGISTER_COMPONENT(VelloranPlayScreenInterface);

BetLadder VelloranBettingSystem::Ladder() const {
    BetLadder ladder = RisingBettingSystem::Ladder();
    ladder.fullBetPlaysMaxSound = true;
    return ladder;
}

void VelloranBettingSystem::PlaySoundForBet(BetButton button) {
    RisingBettingSystem::PlaySoundForBet(button);
    if (!IsMaxBet()) Instance<VelloranAudioManager>()->BetUp(GetCurrentBetWithoutBonus(0) - 1);
}

void VelloranHand::PlayResultSound(HandResultType result) {
    VelloranAudioManager& sounds = *Instance<VelloranAudioManager>();
    const bool isDeal = DealingSystem::instance->IsDealing(), isWin = result != HandResultType::Nothing;
    if (isDeal && !isWin)
        sounds.PlayLoseSound();
    else if (!isDeal && isWin && HandIndex == 0 && AreAllCardsHeld())
        sounds.PlayDealtWinner();
    else
        Hand::PlayResultSound(result);
}

void VelloranPlayScreenInterface::Jam() {
    if (!Instance<VelloranAudioManager>()->isPlayingWinSound()) PlayScreenInterfaceBehaviour::Jam();
}

}  // namespace casino::poker
