// Obrelle's bet. Bet one builds it up coin by coin, and deals at the end only if its last step gives every
// hand the bonus at once.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class OBR_SplitBetBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
