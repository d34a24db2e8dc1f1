#include "poker/games/morecards/norvell/NRVControls.h"

#include "engine/core/Fields.h"
#include "foundation/Instance.h"
#include "poker/games/morecards/norvell/NRVDealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(NRVBettingSystem);
REGISTER_COMPONENT(NRVPickScreen);

void NRVBettingSystem::Describe(engine::Fields& fields) {
    SixCardBettingSystem::Describe(fields);
    fields("betSounds", betSounds);
}

BetLadder NRVBettingSystem::Ladder() const {
    BetLadder ladder = SixCardBettingSystem::Ladder();
    ladder.firstPressAddsBonus = true;
    return ladder;
}

void NRVBettingSystem::PlaySoundForBet(BetButton button) {
    SixCardBettingSystem::PlaySoundForBet(button);
    if (button == BetButton::BetOne) {
        AudioManagerBehaviour::instance->PlayClip(betSounds.at(nextBetSoundIdx));
        nextBetSoundIdx = std::min(nextBetSoundIdx + 1, betSounds.size() - 1);
    }
    if (EveryHandHasBonus()) nextBetSoundIdx = 0;
}

void NRVPickScreen::Reset() {
    UpdatedPickScreenInterfaceBehaviour::Reset();
    Instance<NRVDealingSystem>()->gaffCardSix.Clear();
}

void NRVPickScreen::SetProspectiveHand(int iNumCards) {
    Reset();
    UpdatedPickScreenInterfaceBehaviour::SetProspectiveHand(std::min(iNumCards, cardsInHand));
    if (iNumCards > cardsInHand)
        Instance<NRVDealingSystem>()->gaffCardSix.Force(GetPickedCard(*pickedCards.back()));
}

}  // namespace casino::poker
