#include "poker/games/bonuses/ostrevanjackpots/OstrevanForceJackpot.h"

#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotBonusManager.h"
#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotSplitHandInterface.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanForceJackpot);

void OstrevanForceJackpot::OnButtonClicked() {
    OstrevanJackpotForce4K::OnButtonClicked();
    OstrevanJackpotBonusManager::instance->GetHandInterface(2).ForceJackpotOnNextRound();
    Send<Message::ClosePickScreen>();
}

}  // namespace casino::poker
