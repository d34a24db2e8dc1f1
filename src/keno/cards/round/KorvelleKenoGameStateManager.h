// The round of a game with several cards. It differs from the usual one in its `Pick`, which opens and closes
// the cards as well as the play bar. It serves every such game, including those with a bonus.
#pragma once

#include "keno/core/KenoGameState.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class PickKorvelleKenoGameState : public PickKenoGameState {
public:
    void OnStateBegins() override;
    void OnStateEnds() override;
};

class KorvelleKenoGameStateManager : public KenoGameStateManager {
protected:
    std::shared_ptr<KenoGameState> MakeState(GameState state) override;
};

}  // namespace casino::keno
