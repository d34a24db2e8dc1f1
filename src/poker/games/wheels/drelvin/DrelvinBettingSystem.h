// Drelvin's bet. The trainer is on only at the full bet.
#pragma once

#include "poker/framework/bets/RisingBettingSystem.h"

namespace casino::poker {

class DrelvinBettingSystem : public RisingBettingSystem {
protected:
    void OnBetSet() override;

private:
    bool isCurrentlyBetMax = false;
};

}  // namespace casino::poker
