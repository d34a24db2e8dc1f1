// The round of a game with several cards. It differs from the house's in its `Pick`, which opens and closes
// the cards as well as the play bar.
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

// The games that need nothing of their own in this role.
using CavrelleKenoGameStateManager = KorvelleKenoGameStateManager;
using ZPKenoGameStateManager = KorvelleKenoGameStateManager;
using PSLKenoGameStateManager = KorvelleKenoGameStateManager;
// The house's state pays what the game says it has won, here the sum of the cards.
using CollectWinsKorvelleKenoGameState = CollectWinsKenoGameState;
using CollectWinsCavrelleKenoGameState = CollectWinsKorvelleKenoGameState;
using CollectWinsZPKenoGameState = CollectWinsKorvelleKenoGameState;

}  // namespace casino::keno
