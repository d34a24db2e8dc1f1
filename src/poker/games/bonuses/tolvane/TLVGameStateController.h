// Tolvane's state controller. It lets the badges of the bonus hands blink while the round's win is counted,
// and then stops the round for the pick bonus.
#pragma once

#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

class TLVGameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;

private:
    static void blinkHandIndicators(bool blink);
};

}  // namespace casino::poker
