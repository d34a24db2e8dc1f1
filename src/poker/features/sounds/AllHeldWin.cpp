#include "poker/features/sounds/AllHeldWin.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanHand);
REGISTER_COMPONENT(OstrevanPlayScreen);

void OstrevanHand::PlayResultSound(HandResultType result) {
    if (!ResultSounds::PlayIfAllHeld(*this, result)) Hand::PlayResultSound(result);
}

void OstrevanPlayScreen::Jam() {
    if (!ResultSounds::IsAllHeldPlaying()) PlayScreenInterfaceBehaviour::Jam();
}

}  // namespace casino::poker
