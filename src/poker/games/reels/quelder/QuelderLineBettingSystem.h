// Quelder's bet. The bonus is one more step of the bet per line, once all lines play the maximum.
#pragma once

#include "poker/framework/bets/BasicBetLineHandBettingSystem.h"

namespace casino::poker {

class QuelderLineBettingSystem : public BasicBetLineHandBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    Bet NextBet(BetButton button, const Bet& from) const override;
    void PlaySoundForBet(BetButton button) override;
};

}  // namespace casino::poker
