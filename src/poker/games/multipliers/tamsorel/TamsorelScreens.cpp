#include "poker/games/multipliers/tamsorel/TamsorelScreens.h"

#include <cmath>

#include "engine/Engine.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(TamsorelPlayScreen);
REGISTER_COMPONENT(TamsorelSeePays);

void TamsorelPlayScreen::OnFrame() {
    constexpr float dimmed = 0.78f;
    const double now = engine::TheWorld().Now();
    if (!buttonDeal->IsAlive()) deadUntil = now;
    buttonDeal->Object().alpha = std::fmod(now - deadUntil, 2) < 1 ? 1 : dimmed;
}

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
