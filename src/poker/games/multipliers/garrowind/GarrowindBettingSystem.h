// Garrowind's bet: a first coin for each hand, then all of them together, then the bonus, which deals. Each
// step has its own sound.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class GarrowindBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;
    void OnAutoDeal() override;

protected:
    void PlaySoundForBet(BetButton button) override;
};

}  // namespace casino::poker
