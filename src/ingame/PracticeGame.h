// Gives a game that is open by itself its pick screen, and fresh credits whenever they run out.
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
