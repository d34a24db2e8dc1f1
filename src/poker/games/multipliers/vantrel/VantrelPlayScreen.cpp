#include "poker/games/multipliers/vantrel/VantrelPlayScreen.h"

#include "engine/core/Fields.h"
#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(VantrelPlayScreen);

void VantrelPlayScreen::Describe(engine::Fields& fields) {
    PlayScreenInterfaceBehaviour::Describe(fields);
    fields("gameTypeInfo", gameTypeInfoLabel);
}

void VantrelPlayScreen::OnEnable() {
    PlayScreenInterfaceBehaviour::OnEnable();
    ListenTo<Message::HideAllHeldIndicators>(&VantrelPlayScreen::HideGameOver);
}

void VantrelPlayScreen::SetDealButtonEnabled() {
    // The two texts keep taking turns.
    if (gameOverActive) return SetUsable(buttonDeal, true);
    PlayScreenInterfaceBehaviour::SetDealButtonEnabled();
    gameOverActive = showGameOver;
    if (gameOverActive && BettingSystem::instance->IsBonusBetActive())
        flashing = Every(3, [this] { FlashGameOverText(); });
}

void VantrelPlayScreen::FlashGameOverText() {
    const bool showsInfo = textGameOver->IsSwitchedOn();
    gameTypeInfoLabel->SetActive(showsInfo);
    textGameOver->SetActive(!showsInfo);
}

void VantrelPlayScreen::HideGameOver() {
    PlayScreenInterfaceBehaviour::HideGameOver();
    gameOverActive = false;
    flashing.Cancel();
    gameTypeInfoLabel->SetActive(false);
}

}  // namespace casino::poker
