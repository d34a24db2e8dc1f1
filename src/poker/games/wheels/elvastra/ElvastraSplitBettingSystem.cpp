#include "poker/games/wheels/elvastra/ElvastraSplitBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(ElvastraSplitBettingSystem);

BetLadder ElvastraSplitBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.fixedBonuses = {5};
    return ladder;
}

}  // namespace casino::poker
