// A split bet that climbs faster: bet one gives each hand its first coin, and then raises all of them
// together. A full bet deals at once, or else the next press starts again.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class InitialSplitBetBettingSystem : public SplitBetBettingSystem {
public:
    bool betOneAutoDeals = true;
    bool betOnePlaysMaxBetSound = false;    // when the bet becomes full
    bool betAllHandsBetAllOnReset = false;  // bet all hands starts again with a coin on every hand
    bool betOneGoesOn = false;              // the first press adds to the last round's bet
    bool handsShowBonus = false;            // in the number beside each hand

    BetLadder Ladder() const override;
    void Press(BetButton button) override;
    void OnAutoDeal() override;

protected:
    void Describe(engine::Fields& fields) override;
};

}  // namespace casino::poker
