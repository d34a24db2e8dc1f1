// Chooses the multiplier of PSL keno before the balls are drawn.
#pragma once

#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

class PSLKenoGameStateIntercept : public KenoGameStateIntercept {
public:
    void Intercept(KenoGameStateManager::GameState newState) override;
};

}  // namespace casino::keno
