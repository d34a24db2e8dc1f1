// Obrelle, the narrow table, inside the shells of the phone and of the tablet.
#include "PokerShell.h"
#include "engine/core/World.h"

using namespace casino;
using engine::Is;

namespace {

class NarrowTable : public testing::TestWithParam<App::AppType> {};

TEST_P(NarrowTable, TakesTheWholeHeightAndKeepsItsDialogsInView) {
    PokerShell shell(GetParam());
    engine::Driver& driver = shell.driver;
    shell.SitDown(CasinoApp::gold, "Obrelle_3H");
    shell.Look("narrow-rest");
    if (!App::IsMobile()) driver.Tap("FullScreenModeButton");
    driver.Wait(0.5);
    shell.Deal("");
    shell.Look("narrow-dealt");
    const engine::Rect seen = driver.Find("Scaler").ToWorld().Bounds({0, 58, 958, 720});
    EXPECT_NEAR(seen.y, 0, 2);
    EXPECT_NEAR(seen.Bottom(), engine::TheWorld().screenSize.y, 2);
    shell.PressDraw();
    shell.AwaitEnd();

    driver.Tap("PlayBar/Help");
    shell.Look("narrow-help");
    driver.Tap("HelpDialog/CloseButton");
    driver.Wait(0.5);
    driver.Tap("PlayBar/MoreGames");
    shell.Look("narrow-menu");
    driver.Tap("ReturnButton");
    driver.Wait(0.5);
    if (!App::IsMobile()) {
        EXPECT_GT(engine::TheWorld().camera.zoom, 1);
        driver.Wait(5);
        shell.Look("narrow-full-screen");
        driver.Tap("FullScreenExitButton");
        driver.Wait(0.6);
        EXPECT_EQ(engine::TheWorld().camera.zoom, 1);

        // Escape closes what lies over the table first.
        driver.Tap("FullScreenModeButton");
        driver.Wait(0.5);
        driver.Tap("PlayBar/Help");
        driver.Wait(0.5);
        driver.Expect("LmLogoButton", Is::Alive);
        driver.Key("Escape");
        driver.Wait(0.5);
        driver.Expect("PlayBar/Help", Is::Alive);
        EXPECT_GT(engine::TheWorld().camera.zoom, 1);
        driver.Key("Escape");
        driver.Wait(0.6);
        EXPECT_EQ(engine::TheWorld().camera.zoom, 1);
        driver.Tap("FullScreenModeButton");
        driver.Wait(0.5);
    }

    driver.Tap("PlayBar/MoreGames");
    driver.Wait(0.5);
    driver.Tap("DoubleDoubleBonus");
    driver.Wait(1);
    EXPECT_TRUE(App::IsMobile() || engine::TheWorld().camera.zoom > 1);
    shell.Look("narrow-longest-pays");
}

TEST_P(NarrowTable, OffersASilverMemberNoFullScreenButGold) {
    PokerShell shell(GetParam());
    shell.SitDown(CasinoApp::silver, "Obrelle_3H");
    if (!App::IsMobile()) shell.driver.Expect("FullScreenModeButton", Is::Gone);
    shell.Look("narrow-silver");
    shell.driver.Tap(App::IsMobile() ? "SidePanels/GoGoldBtn" : "TrainingBtn");
    shell.Look("narrow-offer");
}

INSTANTIATE_TEST_SUITE_P(Builds, NarrowTable,
                         testing::Values(App::AppType::LumoraMobile, App::AppType::Lumora), NameOfBuild);

}  // namespace
