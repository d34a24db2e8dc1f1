#include "poker/features/sounds/AllHeldWin.h"

namespace casino::poker {

REGISTER_COMPONENT(AllHeldHand);
REGISTER_COMPONENT(AllHeldPlayScreen);

void AllHeldHand::PlayResultSound(HandResultType result) {
    if (!ResultSounds::PlayIfAllHeld(*this, result)) Hand::PlayResultSound(result);
}

void AllHeldPlayScreen::Jam() {
    if (!ResultSounds::IsAllHeldPlaying()) PlayScreenInterfaceBehaviour::Jam();
}

}  // namespace casino::poker
