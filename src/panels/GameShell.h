// The shell around a running game, for panels that must not open in the middle of a round. Outside games
// there is none.
#pragma once

#include <functional>

#include "foundation/catalogue/PlayMode.h"
#include "foundation/ports/Port.h"

namespace casino {

class GameShell : public Port<GameShell> {
public:
    virtual GameSize GetGameSize() const = 0;
    virtual bool CanChangeGameMode() const = 0;
    virtual void ShowFinishHandPrompt() = 0;

    // False in the middle of a round, which the player is then asked to finish.
    static bool MayInterrupt() {
        if (!instance || instance->CanChangeGameMode()) return true;
        instance->ShowFinishHandPrompt();
        return false;
    }
    // For a button that leads out of the game: it then works only between rounds.
    static std::function<void()> BetweenRounds(std::function<void()> action) {
        return [action = std::move(action)] {
            if (MayInterrupt()) action();
        };
    }
};

}  // namespace casino
