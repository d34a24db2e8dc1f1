// The twenty small tickets of Cavrelle keno. Those that have the last hit light up during the draw; after a
// round the winning ones blink in turn, together with their hits on the board.
#pragma once

#include "keno/cards/displays/CardField.h"
#include "keno/cards/displays/KorvelleKenoPaytableBoardManager.h"
#include "keno/cards/round/KorvelleKenoCard.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class CavrelleKenoPaytableBoardManager : public KorvelleKenoPaytableBoardManager {
protected:
    void OnEnable() override;
    void RefreshField(CardField& field, const KorvelleKenoCard& card) override;

private:
    void OnGameStateBegins(KenoGameStateManager::GameState state);
    engine::Routine FlashRows();
};

}  // namespace casino::keno
