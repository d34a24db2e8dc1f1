#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotBettingSystem);

BetLadder OstrevanJackpotBettingSystem::Ladder() const {
    BetLadder ladder = OstrevanBettingSystem::Ladder();
    ladder.fullBetPlaysMaxSound = true;
    return ladder;
}

}  // namespace casino::poker
