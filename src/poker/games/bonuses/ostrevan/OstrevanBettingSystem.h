// Ostrevan's bet. Bet one gives each hand its first coin, raises all hands together, adds the bonus bet to
// all of them, and then starts again. Only bet max deals.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class OstrevanBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
