#include "poker/framework/bets/BasicBetHandBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(BasicBetHandBettingSystem);

BetLadder BasicBetHandBettingSystem::Ladder() const {
    BetLadder ladder = BettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::PlayedHands;
    ladder.bonusGoes = BetLadder::Bonus::ByBetMaxOnly;
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    ladder.initial = BetLadder::Start::AllHands;
    ladder.betOneRestart = BetLadder::Start::PlayedHands;
    ladder.firstPressClears = false;
    return ladder;
}

}  // namespace casino::poker
