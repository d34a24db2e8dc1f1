// Jorvask's controller. It lets the clip of a Jorvask be heard before the roll-up begins. A Jorvask that was
// dealt and is held whole has a clip of its own, in place of one for each hand.
#pragma once

#include "poker/framework/round/GameStateController.h"

namespace casino::poker {

class JVGameStateController : public GameStateController {
protected:
    bool InterceptGameState(GameStateType NextState) override;

    // Plays that clip if it is due, and returns whether it was.
    static bool AnnounceAllHeld();
    // Locks the change of state for this long.
    bool ContinueAfter(double seconds);
};

}  // namespace casino::poker
