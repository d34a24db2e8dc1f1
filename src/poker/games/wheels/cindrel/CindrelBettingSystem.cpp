#include "poker/games/wheels/cindrel/CindrelBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(CindrelBettingSystem);

BetLadder CindrelBettingSystem::Ladder() const {
    BetLadder ladder = InitialSplitBetBettingSystem::Ladder();
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    if (!betOneAutoDeals) ladder.whenFull.betOne = BetLadder::WhenFull::Wait;
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    ladder.handsShowBonus = true;
    ladder.fullBetPlaysMaxSound = true;
    return ladder;
}

}  // namespace casino::poker
