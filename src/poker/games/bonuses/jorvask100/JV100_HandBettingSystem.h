// The bet on a hundred hands. The Jorvask bet decides which table the trainer judges by.
#pragma once

#include "poker/features/manyhands/KM100_HandBettingSystem.h"

namespace casino::poker {

class JV100_HandBettingSystem : public KM100_HandBettingSystem {
protected:
    void HandleStopLight() override;
};

}  // namespace casino::poker
