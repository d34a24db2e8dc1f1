// A game that is open on its own, without the app around it.
#include <gtest/gtest.h>

#include "ingame/PracticeGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "support/CasinoApp.h"
#include "support/SmallApp.h"

using namespace casino;

namespace {

TEST(PracticeGame, HasAPickScreenAndNeverRunsOutOfCredits) {
    SmallApp app;
    app.driver.Open("ClassicKeno");
    PracticeGame::JoinLoneGame();
    app.driver.Until("PlayBar/Pick", engine::Is::Alive);
    keno::KenoGameStateManager::instance->SetCredits(0);
    app.driver.Until("Credits/Number", "10,000");
}

TEST(PracticeGame, IsNoneInsideTheApp) {
    CasinoApp app;
    app.Enter("ClassicKeno");
    PracticeGame::JoinLoneGame();
    EXPECT_FALSE(StandaloneGameCreator::instance);
}

}  // namespace
