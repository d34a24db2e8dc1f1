#include "poker/games/bonuses/jorvask/JVSplitBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(JVSplitBettingSystem);

void JVSplitBettingSystem::LookForNonBonusStopLight() {
    const bool areAllAtMaximum = GetBet().hands.back().coins >= MaximumBetPerHand;
    if (areAllAtMaximum && !IsMaxBet()) Send<Message::EnableStopLight>(IsBonusBetActive());
}

}  // namespace casino::poker
