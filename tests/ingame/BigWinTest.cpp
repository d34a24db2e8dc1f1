#include <gtest/gtest.h>

#include "PokerShell.h"
#include "engine/draw/ForeignPicture.h"
#include "engine/play/Monkey.h"
#include "engine/ui/Button.h"
#include "engine/ui/Clipboard.h"
#include "ingame/GamePanels.h"
#include "ingame/InGameUIManager.h"
#include "keno/core/KenoPlayBar.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"
#include "services/GaffChecker.h"
#include "services/adverts/AdManager.h"
#include "services/club/RewardInterface.h"
#include "support/CasinoApp.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"

using namespace casino;
using engine::Is;

namespace {

engine::Bitmap PostedPicture() {
    const std::string file = RunningService::Fetch(Persistence::BigHitValidation()->url).body;
    return engine::DecodeForeignPicture(std::as_bytes(std::span(file)));
}

// Looks for the white corner of the main hand's last card, which is the last to turn.
bool IsAceInPicture() {
    const engine::SceneObject& table = engine::Driver::Find("Scaler");
    const engine::SceneObject& card = engine::Driver::Find("Hand0/Card5");
    const engine::Vec2 corner =
        table.ToWorld().Inverse()->Apply(card.ToWorld().Apply({card.Size().x * 0.9f, card.Size().y * 0.08f}));
    const engine::Color colour =
        PostedPicture().At(std::lround(corner.x / 2), std::lround((corner.y - 58) / 2 + 34));
    return std::min({colour.r, colour.g, colour.b}) > 180;
}

class BigWin : public testing::Test {
protected:
    BigWin() { app.AwaitLobby(); }

    // Until the win has been counted.
    void WinAtClassicKeno() {
        for (const char* button :
             {"BetOne", "BetOne", "Spot7", "Spot23", "Spot48", "Spot65", "Spot70", "Pick", "Pick7", "Pick23",
              "Pick48", "Pick65", "Pick70", "PickDialog/CloseButton", "Start"})
            driver.Tap(button);
        driver.Until("Jam", Is::Alive);
        driver.Tap("Jam");
    }

    std::vector<std::filesystem::path> KeptPictures() const {
        std::error_code none;
        return {std::filesystem::directory_iterator(app.service.Data() / "pictures/players", none), {}};
    }

    CasinoApp app{{.bigWins = true}};
    engine::Driver& driver = app.driver;
};

TEST_F(BigWin, IsCelebratedAndKeptOnceThoughTheFirstAnswerIsLost) {
    app.service.Change("Greta", {{"dev", 1}});
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    app.service.DropReplies({.path = "screen/", .next = 1});
    WinAtClassicKeno();
    driver.Until([&] { return driver.Find("BigHitPanel").IsActive(); }, "the celebration");

    driver.Wait(0.8);
    driver.Key("Escape");
    app.Look("big-win-banner");
    EXPECT_NE(engine::AimAt(driver.Find("Start")).obstacle, "") << "nobody would see that round";
    driver.Until("CancelButton", Is::Alive);
    app.Look("big-win");

    driver.Until([] { return Persistence::BigHitValidation() != nullptr; }, "the second try");
    EXPECT_TRUE(Persistence::UserBigHit().empty());
    EXPECT_EQ(KeptPictures().size(), 1u);
    const std::string url = Persistence::BigHitValidation()->url;
    const engine::Bitmap picture = PostedPicture();
    EXPECT_EQ(picture.Area(), (engine::PixelArea{0, 0, 640, 400}));
    const auto lastHit = picture.At(350, 248);
    EXPECT_TRUE(lastHit.r > 200 && lastHit.b < 150) << "in gold";

    driver.Tap("ShareButton");
    driver.Until("BigHitPanel", Is::Gone);
    EXPECT_EQ(engine::ClipboardText(), url);

    MotherAPI::RequestBigHit();
    driver.Wait(1);
    EXPECT_NE(APIInterface::GetBigHit()->imageURL, url) << "a developer's win is no news";
}

TEST_F(BigWin, IsNotCoveredByTheQuestionAboutAReview) {
    app.service.Change("Greta", {{"dev", 1}});
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    Persistence::ForThisRun().reviewPromptEnabled = true;
    Persistence::ForThisRun().reviewPromptFrequency = 1;
    WinAtClassicKeno();
    driver.Until("BigHitPanel/CancelButton", Is::Alive);
    driver.Expect("Review/Dialog", Is::Gone);

    // Two smaller wins are counted: one over which the player is still being celebrated, and one later.
    Persistence::Session().screenTotal = 1'000'000;
    keno::KenoPlayBar::OnRollupComplete.Raise();
    driver.Expect("Review/Dialog", Is::Gone);
    driver.Tap("BigHitPanel/CancelButton");
    driver.Until("BigHitPanel", Is::Gone);
    keno::KenoPlayBar::OnRollupComplete.Raise();
    driver.Expect("Review/Dialog", Is::Shown);
}

TEST_F(BigWin, IsNotClosedByAnEscapeForWhatLiesOverIt) {
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    RewardInterface::instance->Show("100 points", "", "");
    BigWinPanel::instance->OnBigWinAwarded({.winnings = 2000});
    driver.Wait(4);
    driver.Key("Escape");
    driver.Until("Reward/Dialog", Is::Gone);
    driver.Expect("BigHitPanel/CancelButton", Is::Alive);
    driver.Key("Escape");
    driver.Until("BigHitPanel", Is::Gone);
}

TEST_F(BigWin, TwoInARowAreBothPostedAndTheLastIsSeenInTheLobby) {
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    BigWinPanel::instance->OnBigWinAwarded({.winnings = 2000});
    driver.Tap("BetOne");
    driver.Wait(1);
    BigWinPanel::instance->OnBigWinAwarded({.winnings = 3000});
    driver.Wait(1.5);
    EXPECT_FALSE(driver.Get<engine::Button>("CancelButton").IsAlive()) << "the show started again";
    driver.Until("CancelButton", Is::Alive);
    EXPECT_EQ(KeptPictures().size(), 2u);

    app.GoHome();
    driver.Wait(1);
    EXPECT_EQ(APIInterface::GetBigHit()->imageURL, Persistence::BigHitValidation()->url);
    driver.Tap("BigHitBtn");
    driver.Until("LargeHit", Is::Shown);
    EXPECT_THAT(driver.Text("LargeHitText"), testing::HasSubstr("Greta"));
    app.Look("big-win-in-lobby");
    driver.Key("Escape");
    app.Enter("ClassicKeno");
    driver.Expect("BigHitPanel", Is::Gone);
}

TEST_F(BigWin, AnEarlierPictureIsNotSharedInPlaceOfOneThatHasNotArrived) {
    app.SignIn(CasinoApp::silver);
    app.Enter("ClassicKeno");
    BigWinPanel::instance->OnBigWinAwarded({.winnings = 2000});
    driver.Until("CancelButton", Is::Alive);
    ASSERT_NE(Persistence::BigHitValidation(), nullptr);

    app.service.AnswerStatus(500, {"screen/"});
    BigWinPanel::instance->OnBigWinAwarded({.winnings = 3000});
    driver.Wait(0.5);
    driver.Until("ShareButton", Is::Alive);
    driver.Tap("ShareButton");
    driver.Until("BigHitPanel", Is::Gone);
    EXPECT_NE(engine::ClipboardText(), Persistence::BigHitValidation()->url);
}

TEST_F(BigWin, WhatLiesOverTheTableIsNotInThePicture) {
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    const auto colourOfBoard = [&] {
        BigWinPanel::instance->OnBigWinAwarded({.winnings = 2000});
        driver.Until("BigHitPanel/CancelButton", Is::Alive);
        driver.Tap("BigHitPanel/CancelButton");
        return PostedPicture().At(100, 200);
    };
    const engine::Color plain = colourOfBoard();
    for (const char* drawer : {"ChatBtn", "LeadersBtn"}) {
        driver.Tap(drawer);
        driver.Wait(0.5);
        EXPECT_EQ(colourOfBoard(), plain) << drawer;
        driver.Key("Escape");
        driver.Wait(0.5);
    }
}

TEST(BigWinAtPoker, ADealtRoyalFlushIsCelebratedAndKeptUnlessItWasPractice) {
    CasinoApp app({.app = App::AppType::LumoraMobile, .bigWins = true});
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.Enter("SorrelinDraw_3H");
    app.driver.Wait(1);
    Persistence::Session().screenTotal = 1'000'000;  // so that one hand alone has to do
    PokerShell::Pick("Th Jh Qh Kh Ah");
    app.driver.Tap("Scaler/BetMax");
    using Manager = poker::GameStateManagerBehaviour;
    app.driver.Until([] { return Manager::GetState() == poker::GameStateType::CollectWinnings; });
    app.driver.Until([] { return Manager::GetState() == poker::GameStateType::WaitingForDeal; });
    app.driver.TapAt(app.driver.Find("Scaler/BetOne").ScreenArea().Centre());  // this would clear the table
    app.driver.Until("BigHitPanel/CancelButton", Is::Alive);
    app.Look("poker-royal");
    ASSERT_NE(Persistence::BigHitValidation(), nullptr);
    EXPECT_TRUE(IsAceInPicture());
    app.driver.Tap("BigHitPanel/CancelButton");
    app.driver.Until("PlayBar/Deal", Is::Alive);

    app.driver.Tap("TrainingBtn");
    PokerShell::Pick("Th Jh Qh Kh Ah");
    app.driver.Tap("Scaler/BetMax");
    app.driver.Until("PlayBar/Deal", Is::Alive);
    EXPECT_FALSE(BigWinPanel::instance->IsCelebrating());
}

TEST(BigWinAtPoker, FreeGamesCannotBecomePracticeAndTheirWinsArePhotographedWithTheirOwnCards) {
    CasinoApp app({.app = App::AppType::LumoraMobile, .bigWins = true});
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.Enter("Ismeral_3H");
    app.driver.Wait(1);
    GaffChecker::allowsAlways = true;
    poker::IsmeralBonusManager::Get().forcedGames->Force(3);
    const int points = PlayerPointsAPI::GetPlayerPoints();
    // From the round that wins three free games to the last of them.
    for (const char* button : {"Scaler/BetMax", "PlayBar/Deal", "PlayBar/Deal", "PlayBar/Deal"}) {
        EXPECT_NE(InGameUIManager::instance->CanChangeGameMode(), poker::IsmeralBonusManager::InBonus());
        PokerShell::Pick("Th Jh Qh Kh Ah");
        app.driver.Tap(button);
        app.driver.Until("BigHitPanel/CancelButton", Is::Alive);
        app.Look("free-games");
        EXPECT_TRUE(IsAceInPicture()) << button;
        app.driver.Tap("BigHitPanel/CancelButton");
        app.driver.Until("PlayBar/Deal", Is::Alive);
    }
    EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), points + 1) << "free games earn none";

    const std::string pictureOfFreeGame = Persistence::BigHitValidation()->url;
    app.service.BeSlow(std::chrono::seconds(4), {"session/score/"});
    PokerShell::Pick("Th Jh Qh Kh Ah");
    app.driver.Tap("Scaler/BetMax");
    app.driver.Until("BigHitPanel/CancelButton", Is::Alive);
    EXPECT_NE(Persistence::BigHitValidation()->url, pictureOfFreeGame) << "the next round has its own";
    EXPECT_TRUE(RoundBook::IsAwaitingAnswer()) << "no celebration waits for the service";
    GaffChecker::allowsAlways = false;
}

TEST(BigWinAtPoker, AnAdvertWaitsUntilItHasBeenCelebrated) {
    CasinoApp app({.app = App::AppType::LumoraMobile, .bigWins = true, .adverts = true});
    app.AwaitLobby();
    app.SignIn(CasinoApp::basic);
    app.Enter("SorrelinDraw_3H");
    AdManager::SetInterstitialTimes(0, 1);
    app.driver.Wait(2);
    GaffChecker::allowsAlways = true;
    PokerShell::Pick("Th Jh Qh Kh Ah");
    app.driver.Tap("Scaler/BetMax");
    app.driver.Until("BigHitPanel/CancelButton", Is::Alive);
    app.driver.Tap("BigHitPanel/CancelButton");
    app.driver.Until("AdvertScreen", Is::Shown);
    GaffChecker::allowsAlways = false;
}

class BigWinInBuild : public testing::TestWithParam<App::AppType> {};

TEST_P(BigWinInBuild, ARandomPlayerGetsThroughItAndTheLeadersWhileTheServiceFails) {
    CasinoApp app({.app = GetParam(), .bigWins = true});
    const std::string build = App::BuildOf().option;
    app.AwaitLobby();
    app.SignIn(CasinoApp::gold);
    app.Enter(App::IsPokerOrPokerMobile() ? "SorrelinDraw_3H" : "ClassicKeno");
    app.driver.Wait(1);
    app.Look(build + "-table");
    app.service.AnswerNonsense({.path = "screen/", .next = 2});
    app.service.AnswerNonsense({.path = "leaderboard/"});
    BigWinPanel::instance->OnBigWinAwarded({.winnings = 2000});
    app.driver.Until("BigHitPanel/CancelButton", Is::Alive);
    app.Look(build + "-big-win");

    engine::Monkey monkey(app.driver, 1);
    for (int turn = 0; turn < 5; ++turn) {
        monkey.Play(4);
        app.AwaitLoader();
        if (InGameUIManager::instance) BigWinPanel::instance->OnBigWinAwarded({.winnings = 2000});
    }
}

INSTANTIATE_TEST_SUITE_P(, BigWinInBuild,
                         testing::Values(App::AppType::KestravaMobile, App::AppType::Kestrava,
                                         App::AppType::LumoraMobile, App::AppType::Lumora),
                         NameOfBuild);

}  // namespace
