// Plays a game in which the bonus bet lets a hand's results earn multipliers for its next games. It chooses
// holds for pays and multipliers together, the same ones whatever multiplier is waiting. A Prize is
// multiplied like the pay, and may depend on the result only.
#pragma once

#include "support/PokerPlayer.h"

class NextHandPlayer : public PokerPlayer {
public:
    double WorkOutReturn() override;

protected:
    // The average multiplier of one hand in the long run, when its results come with these chances.
    virtual double AverageMultiplier(const casino::poker::Chances& chances) const = 0;
    // The results of the rows, then Nothing.
    std::span<const HandResultType> Results() const { return results; }

    void Weigh(HoldWorth& worth) override;

private:
    std::vector<HandResultType> results;
    std::optional<double> averageWin;  // none without the bonus bet
};
