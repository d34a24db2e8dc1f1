#include "poker/games/bonuses/tolvane/TLVDealingSystem.h"

#include "poker/framework/sound/AudioManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(TLVDealingSystem);

void TLVDealingSystem::PlayDealWinSound(int, HandResultType) { AudioManagerBehaviour::PlayDealWinSound(); }

}  // namespace casino::poker
