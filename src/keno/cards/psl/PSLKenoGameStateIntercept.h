// Has the multiplier of PSL keno drawn before the draw begins.
#pragma once

#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

class PSLKenoGameStateIntercept : public KenoGameStateIntercept {
public:
    void Intercept(KenoGameStateManager::GameState newState) override;
};

}  // namespace casino::keno
