// PSL keno: before each draw a multiplier for all four cards is drawn by weights. One above 1 is revealed on
// a reel, while the balls stop.
#pragma once

#include <vector>

#include "keno/cards/round/KorvelleKenoGame.h"

namespace casino::keno {

class PSLKenoGame : public KorvelleKenoGame {
public:
    struct PSLMultiplierWeight {
        int Val = 1, weight = 0;
        int Weight() const { return weight; }
    };

    // Draws the multiplier of the coming round, and the ball that reveals it.
    void SetBonusEligibility();
    double AverageMultiplier() const;
    // 1 until one has been revealed.
    int GetPSLMultiplier() const { return multiplier; }

    void ClearLastGame() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    int DrawByWeights() const;
    void OnChosenDrawn(int number);
    engine::Routine DrawPSLMultiplier();

    std::vector<int> multipliers, weights;
    int multiplier = 1;
    int nextMultiplier = 1;   // drawn, and not yet revealed
    int bonusStartValue = 0;  // how many balls come before the one that starts the reel
};

}  // namespace casino::keno
