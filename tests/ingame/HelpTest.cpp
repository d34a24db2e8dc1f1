// What a player can read about a game.
#include <gtest/gtest.h>

#include "foundation/widgets/Blinker.h"
#include "foundation/widgets/FrameAnimator.h"
#include "poker/framework/help/HelpScreen.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "support/CasinoApp.h"
#include "support/SmallApp.h"
#include "webclient/GameAPI.h"

using namespace casino;
using engine::Is;

namespace {

class PokerHelp : public testing::Test {
protected:
    PokerHelp() {
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
        app.Enter("SorrelinDraw_3H");
        driver.Wait(1);
    }

    CasinoApp app{{.app = App::AppType::LumoraMobile}};
    engine::Driver& driver = app.driver;
};

TEST_F(PokerHelp, PausesBetweenHandsAndIsOnePageDuringOne) {
    app.Look("poker-bar");
    driver.Tap("PlayBar/Help");
    EXPECT_TRUE(poker::GameStateManagerBehaviour::IsPaused());
    for (const char* page : {"1", "2", "3", "4"}) {
        driver.Expect("HelpPages/PageNumber", page + std::string(" / 4"));
        app.Look(std::string("help-") + page);
        if (*page != '4') driver.Tap("HelpPages/Next");
    }
    driver.Tap("PaytableButton");
    driver.Expect("HelpDialog", Is::Gone);
    driver.Tap("PaysHelp");
    driver.Expect("HelpPages/PageNumber", "1 / 4");
    poker::HelpScreen::instance->DisableStoplightPages();
    driver.Expect("HelpPages/PageNumber", "1 / 3");
    driver.Tap("HelpDialog/CloseButton");

    driver.Tap("BetMax");
    driver.Until("Draw", Is::Alive);
    poker::HelpScreen::instance->Open();
    driver.Expect("InGameHelpPage", Is::Shown);
    EXPECT_FALSE(poker::GameStateManagerBehaviour::IsPaused());
    app.Look("help-in-hand");
    driver.Key("Escape");
    driver.Until("HelpDialog", Is::Gone);
    driver.Expect("Draw", Is::Alive);
}

TEST_F(PokerHelp, TheDescriptionIsThisGamesAndOutlastsTheService) {
    driver.Tap("MoreGames");
    app.Look("game-menu");
    driver.Tap("AboutGameButton");
    const std::string description = driver.Text("DescriptionText");
    EXPECT_FALSE(description.empty());
    app.Look("about");
    GameAPI::RequestGameInfo(113);
    driver.Wait(0.2);
    driver.Expect("DescriptionText", description);
    driver.Tap("GameInfoDialog/CloseButton");
    driver.Tap("ReturnButton");

    app.service.AnswerStatus(500, {.path = "games/"});
    app.GoHome();
    app.Load(CasinoApp::GameOf("SorrelinDraw_3H"));
    driver.Until("AboutGameButton", Is::Alive);
    driver.Tap("AboutGameButton");
    driver.Expect("DescriptionText", description);
}

TEST(FrameAnimators, PauseBetweenLoopsAndFollowOneAnotherInAChain) {
    SmallApp app({{"scenes/Film.xml", R"(<scene>
        <object name="Loop"><Picture/>
          <FrameAnimator frames="icons/speed-1..2" rate="2" loops="true" loopDelay="3" marks="1 again"/></object>
        <object name="Chain"><FrameAnimatorChain animationSequence="Flap Land" loopTimes="3"/>
          <object name="Flap"><Picture/><FrameAnimator frames="icons/speed-1..2" rate="2"/></object>
          <object name="Land"><Picture/><FrameAnimator frames="icons/sound-0..3"/></object>
        </object></scene>)"}});
    engine::Driver& driver = app.driver;
    driver.Open("Film");
    EXPECT_NEAR(driver.Get<FrameAnimator>("Land").Length(), 0.164, 1e-6);
    std::string heard;
    driver.Get<FrameAnimator>("Loop").OnMark.Add([&](const std::string&) { heard += "loop "; });
    driver.Get<FrameAnimatorChain>("Chain").OnEnded.Add([&] { heard += "end "; });
    driver.Get<FrameAnimator>("Loop").Play();
    driver.Get<FrameAnimatorChain>("Chain").ResetStep();
    driver.Wait(2.9);
    EXPECT_FALSE(driver.Find("Land").IsActive());
    driver.Wait(1);
    EXPECT_FALSE(driver.Find("Flap").IsActive());
    EXPECT_EQ(heard, "loop end ");
    driver.Wait(0.2);
    EXPECT_EQ(heard, "loop end loop ");
}

TEST(BetNagFlasher, ShowsForTwoSecondsAfterEveryNine) {
    SmallApp app({{"scenes/Nag.xml", R"(<scene><object name="Nag"><BetNagFlasher/>
                                          <object name="First" size="300 40"><Label/></object></object></scene>)"}});
    app.driver.Open("Nag");
    app.driver.Get<BetNagFlasher>("Nag").SetText("PLAY 5 CREDITS");
    for (const auto& [wait, isShown] :
         {std::pair(8.5, false), {1, true}, {2, false}, {8, false}, {1, true}}) {
        app.driver.Wait(wait);
        EXPECT_EQ(app.driver.Find("First").IsActive(), isShown);
    }
    app.driver.Expect("First", "PLAY 5 CREDITS");
}

}  // namespace
