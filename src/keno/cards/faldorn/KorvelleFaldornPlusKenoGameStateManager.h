// The round with extra balls on four cards, which its `Bonus` draws.
#pragma once

#include "keno/cards/round/KorvelleKenoGameStateManager.h"

namespace casino::keno {

class BonusKorvelleFaldornPlusKenoGameState : public BonusKenoGameState {
public:
    void OnStateBegins() override;
};

class KorvelleFaldornPlusKenoGameStateManager : public KorvelleKenoGameStateManager {
protected:
    std::shared_ptr<KenoGameState> MakeState(GameState state) override;
};

}  // namespace casino::keno
