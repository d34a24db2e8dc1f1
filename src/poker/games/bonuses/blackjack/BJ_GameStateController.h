// Tells the black-jack display when its moments have come. It never holds a change.
#pragma once

#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

class BJ_GameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;
};

}  // namespace casino::poker
