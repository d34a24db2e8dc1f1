#include "poker/games/bonuses/ostrevan/OstrevanPlayScreen.h"

#include "engine/core/Fields.h"
#include "poker/games/bonuses/ostrevan/OstrevanAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanPlayScreen);

bool OstrevanPlayScreen::IsAllHeldSoundPlaying() { return ResultSounds::IsAllHeldPlaying(); }

void OstrevanPlayScreen::Jam() {
    if (!IsAllHeldSoundPlaying()) PlayScreenInterfaceBehaviour::Jam();
}

}  // namespace casino::poker
