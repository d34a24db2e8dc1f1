// Drelvin's bet. It tells the trainer when the full bet is reached or left.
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
