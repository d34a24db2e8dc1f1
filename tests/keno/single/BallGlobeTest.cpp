// What the player sees of Keno Classic's draw in its glass globe.
#include <gtest/gtest.h>

#include "engine/core/World.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPickScreen.h"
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

// At the highest speed the last balls of a draw are still coming back when the next one begins.
TEST(BallGlobe, KeepsNoBallThatHasJustBeenDrawn) {
    using namespace casino::keno;
    engine::Engine engine({.content = BuildPath("content")});
    engine::Driver driver;
    driver.Open("ClassicKeno");
    const std::vector<SceneObject*> balls = engine::TheWorld().Find("Globe")->FindAll("Ball*");
    const std::span drawn = std::span(balls).first(20);
    driver.Tap("BetOne");
    driver.Tap("QuickPick");
    driver.Until("PlayBar/Start", engine::Is::Alive);
    KenoGameStateManager::SetGameSpeed(2);
    for (int round = 0; round < 2; ++round) {
        for (const SceneObject* ball : drawn)
            KenoPickScreen::instance->OnPick(std::stoi(ball->Need("Number").Need<engine::Label>().Text()));
        driver.Tap("PlayBar/Start");
        driver.Until([] { return KenoGameStateManager::IsPicking(); });
        driver.Wait(0.2);
        EXPECT_TRUE(std::ranges::none_of(drawn, &SceneObject::IsActive)) << "round " << round;
    }
}

}  // namespace
