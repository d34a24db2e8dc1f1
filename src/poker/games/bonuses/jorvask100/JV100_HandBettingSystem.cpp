#include "poker/games/bonuses/jorvask100/JV100_HandBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(JV100_HandBettingSystem);

void JV100_HandBettingSystem::HandleStopLight() {
    if (GetBetPerHand() >= MaximumBetPerHand)
        Send<Message::EnableStopLight>(GetBonusBet(0) == BonusBetPerHand);
}

}  // namespace casino::poker
