#include "poker/games/changedcard/wintrebe/WintrebePickScreen.h"

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(WintrebePickScreen);

std::vector<int> WintrebePickScreen::GetPickedCodes() const {
    std::vector<int> codes;
    for (const Card& card : SpecificCards) codes.push_back(card.ToEval());
    return codes;
}

void WintrebePickScreen::Reset() {
    PickScreenInterfaceBehaviour::Reset();
    WintrebePicked.Clear();
}

bool WintrebePickScreen::CardButtonClicked(CardButton& button) {
    if (joker == &button) {
        isPlaced = true;
        button.SetInteractable(false);
        handCards.back()->SetName(button.Need<engine::Picture>().Name());
        AudioManagerBehaviour::instance->PlayClip("wintrebe-picked");
    } else if (PickScreenInterfaceBehaviour::CardButtonClicked(button)) {
        return true;
    }
    if (!isPlaced || pickedCards.size() + 1 < handCards.size()) return false;
    ReturnToGameButtonClicked();
    return true;
}

void WintrebePickScreen::SetProspectiveHand(int iNumCards) {
    PickScreenInterfaceBehaviour::SetProspectiveHand(iNumCards);
    WintrebePicked.Force(isPlaced);
}

void WintrebePickScreen::ClearButtonClicked(bool PlayAudio) {
    PickScreenInterfaceBehaviour::ClearButtonClicked(PlayAudio);
    isPlaced = false;
    joker->SetInteractable(true);
}

}  // namespace casino::poker
