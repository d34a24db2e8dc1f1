// What the player sees of Keno Classic's draw in its glass globe.
#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "support/Paths.h"
#include "support/SmallApp.h"

namespace {

using engine::SceneObject;

TEST(BallGlobe, LosesABallForEachNumberAndHasThemAllAgainOnAClearedTable) {
    engine::Engine engine({.content = BuildPath("content")});
    engine::Driver driver;
    driver.Open("ClassicKeno");
    const SceneObject& globe = *engine::TheWorld().Find("Globe");
    const auto CountBalls = [&] {
        const std::vector<SceneObject*> balls = globe.FindAll("Ball*");
        for (const SceneObject* ball : balls)
            EXPECT_LE((ball->Position() - globe.Size() / 2).Length(), globe.Size().x / 2);
        return std::ranges::count_if(balls, &SceneObject::IsActive);
    };
    const auto all = CountBalls();
    driver.Tap("BetOne");
    driver.Tap("QuickPick");
    driver.Until("PlayBar/Start", engine::Is::Alive);
    driver.Tap("PlayBar/Start");
    while (!casino::keno::KenoGameStateManager::IsPicking()) {
        driver.Frame(0.1);
        CountBalls();
    }
    driver.Wait(0.2);  // the last one is on its way
    EXPECT_EQ(CountBalls(), all - casino::keno::KenoGame::instance->numDrawnNumbers);
    driver.Tap("BetOne");
    driver.Wait(1);
    EXPECT_EQ(CountBalls(), all);
}

}  // namespace
