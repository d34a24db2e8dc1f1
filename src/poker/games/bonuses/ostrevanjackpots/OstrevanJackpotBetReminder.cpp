#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotBetReminder.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotBetReminder);

bool OstrevanJackpotBetReminder::IsDue() const {
    return GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal;
}

}  // namespace casino::poker
