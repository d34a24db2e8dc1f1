#include "poker/games/multipliers/garrowind/GarrowindAudioManagerBehaviour.h"

#include "foundation/Instance.h"

namespace casino::poker {

REGISTER_COMPONENT(GarrowindAudioManagerBehaviour);

void GarrowindAudioManagerBehaviour::Play(std::vector<std::string> Self::*clips, int index) {
    if (const Self* sounds = Instance<Self>()) sounds->PlayEntry(sounds->*clips, index);
}

void GarrowindAudioManagerBehaviour::PlayDrawMaxSpeedSound() {
    if (instance) instance->PlayClip("garrowind-fast-draw");
}

}  // namespace casino::poker
