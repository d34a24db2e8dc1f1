// Cindrel's bet. Once every hand has the maximum, the bonus bet comes to all of them at once. At the
// maximum the trainer judges with or without it, but counts the wheel only with it.
#pragma once

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

namespace casino::poker {

class CindrelBettingSystem : public InitialSplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
