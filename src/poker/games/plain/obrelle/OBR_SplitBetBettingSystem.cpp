#include "poker/games/plain/obrelle/OBR_SplitBetBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(OBR_SplitBetBettingSystem);

BetLadder OBR_SplitBetBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    if (BonusBetPerHand == 0 || BonusBetCanBeAppliedSeparately) ladder.whenFull = BetLadder::WhenFull::Wait;
    return ladder;
}

}  // namespace casino::poker
