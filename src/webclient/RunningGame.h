// The game on the table, as the web client sees it: which one it is, and what becomes of its credits. The
// round's state manager enters itself as `instance` when it wakes.
#pragma once

#include "foundation/catalogue/Game.h"
#include "foundation/ports/Port.h"

namespace casino {

class RunningGame : public Port<RunningGame> {
public:
    virtual Game GetGame() const = 0;

    // A session has opened with this balance. It is always kept, but shown only while the game does not play
    // on offline credits.
    virtual void SetTrackedCredits(int credits) = 0;
    // The balance after a posted round: the credits that the game plays on now, offline ones included.
    virtual void SetCredits(int credits) = 0;
    // From now on the game plays on credits that nobody else keeps.
    virtual void ActivateOfflineCredits() = 0;

    // The round has been posted, or given up: the next one may begin. Called once for each round that was
    // sent, and never for a game that did not send one.
    virtual void FinishServerConnectionState() = 0;
    // A session has opened, and its balance is set. For games that wait for it before they let the player
    // bet.
    virtual void OnSessionOpened() {}
};

}  // namespace casino
