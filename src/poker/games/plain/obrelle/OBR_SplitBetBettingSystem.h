// A split bet that bet one builds up coin by coin without dealing, unless its last step gives every hand its
// bonus at once. The trainer comes on with the first hand at the maximum.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class OBR_SplitBetBettingSystem : public SplitBetBettingSystem {
public:
    BetLadder Ladder() const override;

protected:
    void OnBetSet() override;
};

}  // namespace casino::poker
