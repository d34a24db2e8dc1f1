#include "poker/games/wheels/drelvin/DrelvinBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinBettingSystem);

void DrelvinBettingSystem::OnBetSet() {
    if (std::exchange(isCurrentlyBetMax, IsMaxBet()) == IsMaxBet()) return;
    if (isCurrentlyBetMax)
        Send<Message::EnableStopLight>(true);
    else
        Send<Message::DisableStopLight>();
}

}  // namespace casino::poker
