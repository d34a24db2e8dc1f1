// The game on the table, as the web client sees it: which one it is, and what becomes of its credits. The
// round's state manager registers itself as `instance` when it wakes, and tells RoundBook of its rounds.
#pragma once

#include "foundation/catalogue/Game.h"
#include "foundation/ports/Port.h"

namespace casino {

class RunningGame : public Port<RunningGame> {
public:
    virtual Game GetGame() const = 0;

    // Sets the player's balance with the operator; never called in the middle of a round. The balance is
    // always kept, but shown only while the game does not play on offline credits.
    virtual void SetTrackedCredits(int credits) = 0;
    // From now on the game plays on credits that nobody else keeps track of, 10,000 to begin with, or again
    // on the player's balance with the operator. Only CreditsInPlay decides which.
    virtual void ActivateOfflineCredits() = 0;
    virtual void DeactivateOfflineCredits() = 0;
    virtual bool IsUsingOfflineCredits() const = 0;

    // True from START or DEAL, even where the bet is taken later, until the player could begin another round
    // with no free game owed.
    virtual bool IsPlaying() const = 0;
    // For a round that fails to end. Adds to the credits what has been won and not yet paid, and returns all
    // that the round has won.
    virtual int PayWinningsSoFar() = 0;
    // The next round may begin. Called once for each RoundBook::Finish.
    virtual void FinishServerConnectionState() = 0;
};

}  // namespace casino
