#include "poker/games/wheels/elvastra/ElvastraSplitBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(ElvastraSplitBettingSystem);

BetLadder ElvastraSplitBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.fixedBonuses = {5};
    return ladder;
}

void ElvastraSplitBettingSystem::checkStoplightStatus() const {
    if (GetBet().hands.back().coins == MaximumBetPerHand) Send<Message::EnableStopLight>(true);
}

}  // namespace casino::poker
