// Drelvin's bet: only the full one has the trainer.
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
