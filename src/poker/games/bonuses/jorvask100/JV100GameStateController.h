// The controller of Jorvask 100. In turbo, it plays one clip for all Jorvasks of a draw, and waits for it
// before the roll-up.
#pragma once

#include "poker/games/bonuses/jorvask/JVGameStateController.h"

namespace casino::poker {

class JV100GameStateController : public JVGameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;
};

}  // namespace casino::poker
