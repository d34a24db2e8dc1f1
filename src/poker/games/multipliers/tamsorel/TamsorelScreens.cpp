#include "poker/games/multipliers/tamsorel/TamsorelScreens.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(TamsorelPlayScreen);
REGISTER_COMPONENT(TamsorelSeePays);

void TamsorelPlayScreen::DisableMoreGamesButtons() {
    PlayScreenInterfaceBehaviour::DisableMoreGamesButtons();
    SetUsable(buttonSeePays, true);
}

void TamsorelSeePays::Open() {
    JandroveSeePays::Open();
    if (GameStateManagerBehaviour::GetState() != GameStateType::WaitingForDeal)
        GameStateManagerBehaviour::Unpause();
}

}  // namespace casino::poker
