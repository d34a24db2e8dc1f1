// The rounds of Halvessa: its bonus is the free games, and no win of it can be collected early.
#pragma once

#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class HalvessaKenoGameStateManager : public KenoGameStateManager {
protected:
    std::shared_ptr<KenoGameState> MakeState(GameState state) override;
};

}  // namespace casino::keno
