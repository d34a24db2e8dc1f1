#include "poker/games/bonuses/ostrevan/OstrevanBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanBettingSystem);

BetLadder OstrevanBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    return ladder;
}

}  // namespace casino::poker
