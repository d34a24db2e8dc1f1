// Bet one raises the last round's bet, and both buttons begin anew after the bonus. Only the full bet has the
// trainer.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"
#include "poker/framework/bets/SplitBettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class DrelvinBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    Bet NextBet(BetButton button, const Bet& from) const override;
    void OnBetSet() override;

private:
    bool isCurrentlyBetMax = false;
};

// A bet that the credits no longer cover falls back to one coin.
class DrelvinBettingSystemInterface : public SplitBettingSystemInterfaceBehaviour {
public:
    bool TestBetButtons() override;
};

}  // namespace casino::poker
