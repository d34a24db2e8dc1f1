// The rounds of Faldorn Plus: its bonus is the extra balls.
#pragma once

#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class FaldornPlusKenoGameStateManager : public KenoGameStateManager {
protected:
    std::shared_ptr<KenoGameState> MakeState(GameState state) override;
};

}  // namespace casino::keno
