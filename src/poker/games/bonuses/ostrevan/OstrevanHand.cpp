#include "poker/games/bonuses/ostrevan/OstrevanHand.h"

#include "engine/core/Fields.h"
#include "poker/features/sounds/ResultSounds.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanHand);

void OstrevanHand::PlayResultSound(HandResultType result) {
    if (!ResultSounds::PlayIfAllHeld(*this, result)) Hand::PlayResultSound(result);
}

}  // namespace casino::poker
