// A split bet that climbs faster: bet one gives each hand its first coin, and then raises all of them
// together. A full bet deals, or starts again with the next press.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class InitialSplitBetBettingSystem : public SplitBetBettingSystem {
public:
    bool betOneAutoDeals = true;
    bool betOnePlaysMaxBetSound = false;    // when the bet becomes full
    bool betAllHandsBetAllOnReset = false;  // starting again, it gives a coin to every hand
    bool betOneGoesOn = false;              // from the last round's bet

    BetLadder Ladder() const override;
    void Press(BetButton button) override;
    void OnAutoDeal() override;

protected:
    void Describe(engine::Fields& fields) override;
};

}  // namespace casino::poker
