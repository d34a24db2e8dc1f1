// The bet of a game with one hand. Bet one never deals: it climbs to the maximum and stays there, or goes on
// to the bonus bet and then starts again.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class SingleHandBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
    void OnAutoDeal() override;
};

}  // namespace casino::poker
