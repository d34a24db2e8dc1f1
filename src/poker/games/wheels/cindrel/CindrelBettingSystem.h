// Cindrel's bet. Once every hand has the maximum, the bonus bet comes to all of them at once. The trainer is
// off at the maximum without it.
#pragma once

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

namespace casino::poker {

class CindrelBettingSystem : public InitialSplitBetBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void LookForNonBonusStopLight() override;
};

}  // namespace casino::poker
