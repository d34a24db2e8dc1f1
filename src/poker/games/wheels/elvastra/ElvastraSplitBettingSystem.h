// Elvastra's bet. One step above the maximum, five credits for the whole game build the wheel. They change no
// hold, so the trainer judges the maximum with or without them.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class ElvastraSplitBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
};

}  // namespace casino::poker
