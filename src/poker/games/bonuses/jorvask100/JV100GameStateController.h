// In turbo, sounds the Jorvasks of a draw once and waits for that before the roll-up.
#pragma once

#include "poker/games/bonuses/jorvask/JVGameStateController.h"

namespace casino::poker {

class JV100GameStateController : public JVGameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;
};

}  // namespace casino::poker
