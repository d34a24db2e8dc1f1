// Lays the eggs between START and the draw.
#pragma once

#include "keno/core/KenoGameStateIntercept.h"

namespace casino::keno {

class FaldornKenoIntercept : public KenoGameStateIntercept {
public:
    void Intercept(KenoGameStateManager::GameState newState) override;
};

}  // namespace casino::keno
