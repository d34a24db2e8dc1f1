// Turns a game that is open on its own, without the app around it, into one for practice: with its pick
// screen, and with fresh credits whenever they run out.
#pragma once

#include "services/startup/StandaloneGameCreator.h"

namespace casino {

class PracticeGame : public StandaloneGameCreator {
public:
    // Joins the active scene, if that is a game and the app is not running around it.
    static void JoinLoneGame();

protected:
    void OnStart() override;

private:
    void SetupStandaloneGame();
    engine::Routine WatchKenoCredits();
    static void ResetCredits();
};

}  // namespace casino
