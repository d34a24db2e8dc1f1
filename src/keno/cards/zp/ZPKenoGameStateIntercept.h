// Holds the draw of ZP keno back while the earned multipliers move into place.
#pragma once

#include "keno/core/KenoGameStateIntercept.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class ZPKenoGameStateIntercept : public KenoGameStateIntercept {
public:
    void Intercept(KenoGameStateManager::GameState newState) override;

private:
    engine::Routine ApplyMultipliers();
};

}  // namespace casino::keno
