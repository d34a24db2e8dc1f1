// Whatever ends a round or stands in the way of its post, the book and the screen are right afterwards.
#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "foundation/dialogs/AlertPanel.h"
#include "keno/core/KenoGame.h"
#include "keno/core/KenoPlayBar.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/RoundBook.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;

namespace {

class RoundBookTest : public testing::Test {
protected:
    void SitDown(const CasinoApp::Member& member = CasinoApp::gold) {
        app.AwaitLobby();
        if (!APIInterface::IsUserLoggedIn()) app.SignIn(member);
        driver.Until(APIInterface::UserValid, "the sign-in");
        app.Load(Game::KenoClassic);
        player = GamePlayer::ForOpenScene([this] { driver.Frame(); });
        player->Prepare({.picks = 4, .bet = 10});
    }
    // Returns what is being rolled up.
    int PlayUntilRollUp() {
        for (;; player->FinishRound()) {
            player->BeginRound();
            driver.Until([&] { return keno::KenoPlayBar::instance->IsRollingUp() || player->IsAtRest(); });
            if (!player->IsAtRest()) return keno::KenoGame::instance->GetWinnings();
        }
    }
    void AwaitEmptyQueue() {
        driver.Until([] { return Persistence::Rounds().empty(); }, "the answer to every round");
    }
    nlohmann::json Book() const { return service.Rounds("Greta"); }
    int Balance(const char* nickname = "Greta") const { return service.Account(nickname)["balance"]; }

    CasinoApp app;
    engine::Driver& driver = app.driver;
    RunningService& service = app.service;
    std::unique_ptr<GamePlayer> player;
    const WhichRequests posts{"session/score/"};
};

TEST_F(RoundBookTest, WhoeverLeavesHasSpentTheBetAndKeepsTheWin) {
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"home", [&] { driver.Tap("HomeBtn"); }},
        {"sign-out", UserAPI::LogOut},
        {"closing the window",
         [&] {
             app.SwitchOff();
             app.SwitchOn();
         }},
    };
    for (const auto& [way, leave] : ways) {
        SCOPED_TRACE(way);
        SitDown();
        const int balance = Balance();
        player->BeginRound();
        leave();
        app.AwaitLobby();
        AwaitEmptyQueue();
        const int after = balance - 10 + Book().back()["win"].get<int>();
        EXPECT_EQ(Balance(), after);

        SitDown();
        EXPECT_EQ(player->ShownCredits(), after);
        const int win = PlayUntilRollUp();
        const size_t booked = Book().size();
        leave();
        app.AwaitLobby();
        AwaitEmptyQueue();
        ASSERT_EQ(Book().size(), booked + 1);
        EXPECT_EQ(Book().back()["win"], win);
    }
}

TEST_F(RoundBookTest, ARoundWaitsThroughALostConnectionMaintenanceAndAKill) {
    SitDown();
    player->BeginRound();
    service.DropReplies({.path = posts.path, .next = 1}, false);
    service.AnswerInstead(R"({"error":"maintenance"})", posts, false);
    player->FinishRound();
    driver.Wait(10);
    EXPECT_TRUE(Book().empty());
    app.Kill();
    service.Behave();
    app.SwitchOn();
    ASSERT_EQ(Persistence::Rounds().size(), 1u);
    AwaitEmptyQueue();
    EXPECT_EQ(Book().size(), 1u);
}

TEST_F(RoundBookTest, ALateAnswerLeavesTheRunningRoundItsBet) {
    SitDown();
    service.DropReplies({.path = posts.path, .next = 1});
    player->PlayRound();
    player->BeginRound();
    const int credits = player->ShownCredits();
    Connection::CheckNetwork(false);
    AwaitEmptyQueue();
    ASSERT_FALSE(player->IsAtRest());
    EXPECT_EQ(player->ShownCredits(), credits);
    player->FinishRound();
    EXPECT_EQ(player->ShownCredits(), Balance());
}

TEST_F(RoundBookTest, ASilverMemberSeesTheBalanceAndNeverRunsOut) {
    service.Change("Silas", {{"balance", 705}});
    SitDown(CasinoApp::silver);
    EXPECT_EQ(player->ShownCredits(), 705);
    while (!AlertPanel::Open()) player->PlayRound();
    EXPECT_THAT(driver.Text("Alert/Status"), testing::HasSubstr("added 10,000"));
    EXPECT_EQ(player->ShownCredits(), Balance("Silas"));
    EXPECT_EQ(APIInterface::GetDailyScore(), Balance("Silas") - 10'705);
}

TEST_F(RoundBookTest, PracticeLeavesNoCreditsBehind) {
    SitDown();
    driver.Tap("TrainingBtn");
    while (player->ShownCredits() == Balance()) player->PlayRound();
    driver.Tap("TrainingBtn");
    EXPECT_EQ(player->ShownCredits(), Balance());
}

TEST_F(RoundBookTest, WhoseScoresDoNotCountIsToldSoAndLosesNothing) {
    SitDown();
    service.Change("Greta", {{"suspended", 1}});
    player->PlayRound();
    EXPECT_FALSE(AlertPanel::Open());
    player->PlayRound();
    driver.Expect("Alert/Status", "Your scores do not count at the moment.");
    driver.Tap("Alert/ConfirmButton");
    app.AwaitLobby();
    EXPECT_TRUE(APIInterface::UserValid());
    service.Change("Greta", {{"suspended", 0}});
    AwaitEmptyQueue();
    EXPECT_EQ(Book().size(), 2u);
}

TEST_F(RoundBookTest, WhatIsSaidOfTheScoreIsTakenBackWithTheRound) {
    SitDown();
    player->PlayRound();
    const std::string score = driver.Text("DailyScore");
    service.DropReplies({.path = "session/"});
    service.AnswerInstead(R"({"success": false})", posts, false);
    player->PlayRound();
    driver.Wait(0.5);  // the refusal counts only if the sign-in does
    EXPECT_EQ(driver.Text("DailyScore"), score) << "even while no session reports it";

    service.Behave();
    service.AnswerInstead(R"({"success": true})", {.path = posts.path, .next = 1}, false);
    player->PlayRound();
    driver.Expect("Alert/Status", RoundBook::scoreNotStored);
    driver.Until([] { return !AlertPanel::Open(); }, "the next session");
    AwaitEmptyQueue();
    EXPECT_EQ(player->ShownCredits(), Balance());
}

TEST(NewDayTest, WhoeverStaysAtTheTablePlaysForTheNewDay) {
    for (const char* table : {"ClassicKeno", "SorrelinDraw_3H"}) {
        SCOPED_TRACE(table);
        CasinoApp app(CasinoApp::For(table));
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
        app.Enter(table);
        const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(); });
        player->Prepare({.bet = 1});
        player->PlayRound();
        app.service.AnswerInstead(R"({"success": true, "leaders": [], "thedate": "tomorrow"})",
                                  {.path = "leaderboard/"});
        // Without a pause, so that the leaderboard comes in mid-round.
        for (const double end = engine::TheWorld().Now() + 60; engine::TheWorld().Now() < end;)
            player->PlayRound();
        std::set<int> sessions;
        for (const auto& round : app.service.Rounds("Greta")) sessions.insert(round["session"].get<int>());
        EXPECT_EQ(sessions.size(), 2u);
    }
}

TEST_F(RoundBookTest, ASignInThatNoLongerCountsIsRenewedOrEndsWithAWord) {
    SitDown();
    service.SignOut("Greta");
    player->PlayRound();
    AwaitEmptyQueue();
    EXPECT_EQ(Book().size(), 1u);
    EXPECT_FALSE(AlertPanel::Open());

    // Now it is the session that is refused.
    app.GoHome();
    driver.Wait(10);
    service.SignOut("Greta");
    SitDown();
    driver.Until(APIInterface::IsSessionValid);

    driver.Wait(10);
    const nlohmann::json password = service.Account("Greta")["password"];
    service.Change("Greta", {{"password", ""}});
    service.SignOut("Greta");
    player->BeginRound();
    driver.Until("Alert/Status", "You have been signed out. Please sign in again.");
    driver.Until([] { return !APIInterface::HasAccount(); });
    driver.Tap("Alert/ConfirmButton");

    service.Change("Greta", {{"password", password}});
    app.SignIn(CasinoApp::gold);
    AwaitEmptyQueue();
    EXPECT_EQ(Book().size(), 2u);
}

}  // namespace
