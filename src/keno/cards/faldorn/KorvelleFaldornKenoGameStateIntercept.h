// Lays the eggs on the cards before the draw begins.
#pragma once

#include "keno/core/KenoGameStateIntercept.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class KorvelleFaldornKenoGameStateIntercept : public KenoGameStateIntercept {
public:
    void Intercept(KenoGameStateManager::GameState newState) override;
};

}  // namespace casino::keno
