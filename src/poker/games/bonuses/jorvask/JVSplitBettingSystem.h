// A split bet whose sixth credit is added hand by hand. Hand 0, which the player holds, decides which table
// the trainer judges by.
#pragma once

#include "poker/framework/bets/SplitBetBettingSystem.h"

namespace casino::poker {

class JVSplitBettingSystem : public SplitBetBettingSystem {
public:
    using SplitBetBettingSystem::IsBonusBetActive;
    bool IsBonusBetActive() const override { return GetBonusBet(0) > 0; }

protected:
    void LookForNonBonusStopLight() override;
};

}  // namespace casino::poker
