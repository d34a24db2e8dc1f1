// The game on the table, as the web client sees it: which one it is, and what becomes of its credits. The
// round's state manager enters itself as `instance` when it wakes, and tells RoundBook of its rounds.
#pragma once

#include "foundation/catalogue/Game.h"
#include "foundation/ports/Port.h"

namespace casino {

class RunningGame : public Port<RunningGame> {
public:
    virtual Game GetGame() const = 0;

    // The operator's balance; never in the middle of a round. It is always kept, but shown only while the
    // game does not play on offline credits.
    virtual void SetTrackedCredits(int credits) = 0;
    // From now on the game plays on credits that nobody else keeps, 10,000 to begin with; or on the
    // operator's balance. Only CreditsInPlay says which.
    virtual void ActivateOfflineCredits() = 0;
    virtual void DeactivateOfflineCredits() = 0;
    virtual bool IsUsingOfflineCredits() const = 0;

    // From START or DEAL, also where the bet is taken later, until the player could begin another round with
    // no free game owed.
    virtual bool IsPlaying() const = 0;
    // For a round that fails to end. Adds to the credits what has been won and not yet paid, and returns all
    // that the round has won.
    virtual int PayWinningsSoFar() = 0;
    // The next round may begin. Called once for each RoundBook::Finish.
    virtual void FinishServerConnectionState() = 0;
};

}  // namespace casino
