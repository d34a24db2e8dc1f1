// The bet on a hundred hands, with a trainer only for the Jorvask bet.
#pragma once

#include "poker/features/manyhands/KM100_HandBettingSystem.h"

namespace casino::poker {

class JV100_HandBettingSystem : public KM100_HandBettingSystem {
protected:
    void HandleStopLight() override;
};

}  // namespace casino::poker
