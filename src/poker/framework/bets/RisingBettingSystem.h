// A bet whose hands come in one by one and then rise together, up to the bonus on all of them; the full bet
// waits for DEAL. Bet one goes on from the last round's bet, but starts again if that was at the maximum, and
// where the credits run out.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class RisingBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void OnEnable() override;

private:
    // Between rounds, a bet that the credits no longer cover falls to the lowest one.
    void FallWhenShort();
};

}  // namespace casino::poker
