// The same steps as without wheels, with a fanfare when the bonus bet goes on.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanBettingSystem.h"

namespace casino::poker {

class OstrevanJackpotBettingSystem : public OstrevanBettingSystem {
public:
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
