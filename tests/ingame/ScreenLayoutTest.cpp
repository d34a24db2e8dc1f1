// Games that are not widescreen, and phones with a notch.
#include <gtest/gtest.h>

#include "engine/devices/DeviceScreen.h"
#include "engine/ui/ListLayout.h"
#include "support/CasinoApp.h"

using namespace casino;
using engine::Is;

namespace {

TEST(SidePanels, HaveWhatTheBarHasForEveryLevel) {
    CasinoApp app({.files = {{"scenes/ClassicKeno.xml", R"(<scene>
                     <use prefab="keno/table" game="KenoClassic" paytable="Classic">
                       <change path="PlayBar"><KenoPlayBar gameSize="NonWidescreen"/></change>
                     </use></scene>)"}},
                   .width = 1600});
    engine::Driver& driver = app.driver;
    app.Enter("ClassicKeno");
    driver.Expect("Around/TopBar", Is::Gone);
    driver.Expect("SidePanels/SignInBtn", Is::Alive);
    app.Look("sides-guest");
    driver.Tap("HouseAd");
    driver.Until("SignUpInterface", Is::Shown);

    app.SignIn(CasinoApp::silver);
    app.Load(Game::KenoClassic);
    driver.Until("LeadersBtnBeside", Is::Alive);
    driver.Expect("HouseAd", Is::Gone);
    driver.Expect("SidePanels/GoGoldBtn", Is::Alive);
    app.Look("sides-silver");

    app.SignIn(CasinoApp::gold);
    driver.Until("SidePanels/DailyScore", "Your Score: 0");
    driver.Tap("SidePanels/TrainingBtn");
    driver.Expect("SidePanels/TrainingMark", Is::Shown);
    app.Look("sides-gold");
    driver.Tap("SidePanels/HomeBtn");
    app.AwaitLobby();
}

TEST(Notch, NothingLiesUnderItWhicheverWayThePhoneIsHeld) {
    CasinoApp app({.hasNotch = true});
    const auto edges = [&](const char* name) {
        const engine::Rect area = app.driver.Find(name).ScreenArea();
        return std::pair(std::lround(area.x), std::lround(area.Right()));
    };
    app.AwaitLobby();
    app.Look("notch-lobby");
    app.Enter("ClassicKeno");
    EXPECT_EQ(edges("Scaler"), std::pair(64L, 1280L));

    engine::TheScreen().TurnOver();
    app.Look("notch-right");
    EXPECT_EQ(edges("Scaler"), std::pair(0L, 1216L));
    EXPECT_EQ(edges("Notch").second, 1280);

    engine::TheScreen().orientation = engine::ScreenOrientation::Portrait;
    app.driver.Wait(1);
    EXPECT_EQ(edges("Scaler"), std::pair(0L, 1216L));
}

TEST(Notch, FixedLayoutsGiveWayOnlyToIt) {
    for (const bool hasNotch : {false, true}) {
        CasinoApp app({.hasNotch = hasNotch, .files = {{"scenes/Edge.xml", R"(<scene>
            <object name="Strip" stretch="10 0 10 0"><component type="iPhoneXBannerRectLayout"/>
              <GridLayout/><component type="iPhoneXGameGridLayout"/></object></scene>)"}}});
        app.AwaitLobby();
        app.driver.Open("Edge");
        app.driver.Wait(0.1);
        EXPECT_EQ(app.driver.Find("Strip").ToWorld().Apply({0, 0}).x, hasNotch ? 115 : 10);
        EXPECT_EQ(app.driver.Get<engine::GridLayout>("Strip").padding.left, hasNotch ? 45 : 0);
    }
}

}  // namespace
