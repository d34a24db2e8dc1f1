// The bet of Ostrevan Jackpots: Ostrevan's steps, with a fanfare when the bonus bet is added.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanBettingSystem.h"

namespace casino::poker {

class OstrevanJackpotBettingSystem : public OstrevanBettingSystem {
public:
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
