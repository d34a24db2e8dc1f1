#include "poker/games/pastrel/pastrel/PSLPlayInterfaceBehaviour.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(PSLPlayInterfaceBehaviour);

void PSLPlayInterfaceBehaviour::Deal() {
    const GameStateType before = GameStateManagerBehaviour::GetState();
    PlayScreenInterfaceBehaviour::Deal();
    if (GameStateManagerBehaviour::GetState() != before) PSLAudioManager::PlayDealing();
}

void PSLPlayInterfaceBehaviour::EnableDrawButton() {
    PlayScreenInterfaceBehaviour::EnableDrawButton();
    SetUsable(buttonHelp, true);
}

void PSLPlayInterfaceBehaviour::ReallyDraw() {
    SetUsable(buttonHelp, false);
    PlayScreenInterfaceBehaviour::ReallyDraw();
}

}  // namespace casino::poker
