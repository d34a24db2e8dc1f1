// The round with free games on four cards: `Bonus` begins them, and `CollectWinnings` adds a free game's win
// to the others or pays them all.
#pragma once

#include "keno/cards/round/KorvelleKenoGameStateManager.h"
#include "keno/core/KenoGameState.h"
#include "keno/core/KenoGameStateIntercept.h"
#include "keno/features/BonusDoors.h"

namespace casino::keno {

class BonusKorvelleHalvessaKenoGameState : public BonusKenoGameState {
public:
    void OnStateBegins() override;
};

class CollectWinsKorvelleHalvessaKenoGameState : public CollectWinsKenoGameState {
public:
    void OnStateBegins() override;
};

class KorvelleHalvessaKenoGameStateManager : public KorvelleKenoGameStateManager {
protected:
    std::shared_ptr<KenoGameState> MakeState(GameState state) override;
};

// These know of free games already: no bet is taken for one, and the mode stays until all is paid.
using PickKorvelleHalvessaKenoGameState = PickKorvelleKenoGameState;
using DrawKorvelleHalvessaKenoGameState = DrawKenoGameState;
using KorvelleHalvessaGameStateIntercept = KenoGameStateIntercept;
using KorvelleHalvessaKenoBonusAnimation = BonusDoors;

}  // namespace casino::keno
