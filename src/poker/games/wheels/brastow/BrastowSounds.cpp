#include "poker/games/wheels/brastow/BrastowSounds.h"

#include "poker/features/pays/PlaceInPays.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(BrastowAudioManager);
REGISTER_COMPONENT(BrastowHand);

int BrastowAudioManager::GetClipIndex(HandResultType result, GameType) const {
    return PlaceInPays(*GameStateManagerBehaviour::GetActivePaytable(), result).value_or(-1);
}

}  // namespace casino::poker
