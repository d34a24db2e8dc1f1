// The state controller of the black-jack game. It shows and hides the badges of the bonus as the round goes
// on, and never delays a change of state.
#pragma once

#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

class BJ_GameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;
};

}  // namespace casino::poker
