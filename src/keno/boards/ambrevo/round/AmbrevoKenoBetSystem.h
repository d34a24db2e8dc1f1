// The same bet on all eight boards. After the highest one it begins again with the first step.
#pragma once

#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"

namespace casino::keno {

class AmbrevoKenoBetSystem : public OBSorrelinKenoBettingSystem {
public:
    static constexpr int step = 2;

    void SetInitialBet() override;
    bool IncreaseBet(int amount) override;

protected:
    void OnBetChange() override;
};

}  // namespace casino::keno
