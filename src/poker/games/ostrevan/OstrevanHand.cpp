#include "poker/games/ostrevan/OstrevanHand.h"

#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/ostrevan/OstrevanAudioManager.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanHand);

void OstrevanHand::PlayResultSound(HandResultType result) {
    const bool isFinalWin =
        result != HandResultType::Nothing && GameStateManagerBehaviour::GetState() != GameStateType::Dealing;
    if (isFinalWin && HandIndex == 0 && AreAllCardsHeld())
        OstrevanAudioManager::Get().PlayAllHeldDealtWin();
    else
        Hand::PlayResultSound(result);
}

}  // namespace casino::poker
