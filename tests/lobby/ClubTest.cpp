// What the players' club shows and grants, whatever becomes of its answers.
#include <gmock/gmock.h>

#include "Clubhouse.h"
#include "engine/Log.h"
#include "engine/devices/DeviceLife.h"
#include "engine/devices/DeviceShare.h"
#include "engine/ui/Clipboard.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;

namespace {

class ClubRoad : public testing::TestWithParam<App::AppType> {};

TEST_P(ClubRoad, ABasicMemberEarnsEveryRewardAndGoesGold) {
    Clubhouse app(GetParam());
    engine::Driver& driver = app.driver;
    driver.Tap("PlayersClubBtn");
    app.Look("club-guest");
    app.Join(CasinoApp::basic, 90);
    driver.Expect("BalanceText", "90");
    Mother::instance->OpenGamesTab();

    app.Enter(App::IsKenoOrKenoMobile() ? "ClassicKeno" : "SorrelinDraw_3H");
    const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
    player->Prepare({});
    for (int round = 0; round < 2; ++round) player->PlayRound();
    app.GoHome();
    app.Open("YourPointsButton");
    app.ExpectPoints(92);
    app.Look("club-points");

    app.Open("EarnPointsButton");
    app.Look("club-earn");
    driver.Tap("WatchAd/Go");
    driver.Wait(1);
    app.Look("club-advert");
    driver.Until("Reward/RewardText", Is::Shown);
    app.Look("club-reward");
    app.Collect("100 points");
    app.ExpectPoints(192);
    driver.Expect("WatchAd/Title", "Watch an ad (1)");

    driver.Tap("UploadPhoto/Go");
    app.SendPhoto();
    app.Collect("1,000 points");
    app.Review();
    app.Collect("1,000 points");
    app.ExpectPoints(2192);
    driver.Expect("UploadPhoto/Go", Is::Gone);
    driver.Expect("LeaveReview/Go", Is::Gone);
    app.Look("club-earned");

    app.SendPhoto();
    app.Review();
    app.ExpectPoints(2192);
    driver.Expect("Reward/RewardText", Is::Gone);

    app.Open("RedeemPointsButton");
    app.Look("club-redeem");
    driver.Expect("Product2/Redeem", Is::Dead);
    driver.Tap("Product1/Redeem");
    driver.Tap("'Cancel'");  // by the word that the player reads
    app.ExpectPoints(2192);
    driver.Tap("Product1/Redeem");
    app.Look("club-confirm");
    EXPECT_THAT(driver.Text("Redemption/InfoText"), testing::HasSubstr("this cannot be reversed"));
    driver.Tap("'Confirm'");
    app.Look("club-gold");
    app.Collect("2 days of GOLD");
    app.ExpectPoints(192);
    driver.Expect("Product1/Redeem", Is::Dead);
    EXPECT_TRUE(APIInterface::GetUser().IsGold());

    app.Open("AchievementsButton");
    app.Look("club-achievements");
    EXPECT_EQ(APIInterface::GetUser().numberOfAchievements, 4);
    driver.Expect("Award8/Lock", Is::Gone);
    driver.Expect("Award7/Lock", Is::Shown);
}

INSTANTIATE_TEST_SUITE_P(, ClubRoad,
                         testing::Values(App::AppType::KestravaMobile, App::AppType::LumoraMobile,
                                         App::AppType::Lumora),
                         [](const auto& build) { return std::string(engine::EnumName(build.param)); });

TEST(Club, WhatWasCarriedOutShowsAlthoughItsReplyIsLost) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 3000);
    app.Open("RedeemPointsButton");
    app.service.DropReplies({.path = "playerpoints/feedback/", .next = 1}, false);
    app.Review();
    app.ExpectPoints(3000);
    app.service.DropReplies({.path = "playerpoints/feedback/", .next = 1});
    app.Review();
    app.ExpectPoints(4000);
    EXPECT_TRUE(PlayersClubManager::HasReviewed());

    // The second redemption must not be taken for a repetition of the first.
    for (const int left : {2000, 0}) {
        app.service.DropReplies({.path = "playerpoints/redeem/", .next = 1});
        app.driver.Tap("Product1/Redeem");
        app.driver.Tap("Redemption/ConfirmButton");
        app.Collect("2 days of GOLD");
        app.ExpectPoints(left);
        EXPECT_TRUE(APIInterface::GetUser().IsGold());
    }
}

TEST(Club, ARewardWaitsForTheOneBeforeIt) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    app.Open("EarnPointsButton");
    app.service.BeSlow(4s, {.path = "playerpoints/feedback/"});
    app.driver.Tap("WatchAd/Go");
    app.driver.Wait(5);
    app.Review();
    app.driver.Until("AdvertScreen", Is::Gone);
    app.driver.Wait(0.5);
    app.driver.Expect("Reward/RewardText", Is::Gone);
    app.driver.Wait(2);
    app.ExpectPoints(1100);
}

TEST(Club, AnswersBelongToThePlayerWhoAsked) {
    for (const char* slow : {"playerpoints/feedback/", "playerpoints/request/"}) {
        Clubhouse app;
        app.service.BeSlow(4s, {.path = slow, .next = 1});
        app.Join(CasinoApp::basic, 0);
        if (std::string_view(slow).ends_with("feedback/")) app.Review();
        app.driver.Frame();
        UserAPI::LogOut();
        app.Join(CasinoApp::silver, 77);
        app.driver.Wait(4);
        app.driver.Expect("Reward/RewardText", Is::Gone);
        app.Open("YourPointsButton");
        app.ExpectPoints(77, CasinoApp::silver);
        EXPECT_FALSE(PlayersClubManager::HasReviewed());
    }
}

TEST(Club, KeepsWhatItKnewThroughFailuresAndOffline) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 3000);
    app.Review();
    app.Collect("1,000 points");
    app.Open("RedeemPointsButton");
    for (const char* body : {"<html>", R"({"success": false})"})
        for (const char* path : {"playerpoints/request/", "playerpoints/redeem_list/"}) {
            app.service.AnswerInstead(body, {.path = path, .next = 1});
            UserAPI::PostUserDetailsRequest();
            app.ExpectPoints(4000);
            app.driver.Expect("Product1/Redeem", Is::Alive);
        }
    EXPECT_TRUE(engine::log::Contains("playerpoints/redeem_list/ cannot be read"));

    app.SwitchOff();
    app.service.Stop();
    app.SwitchOn();
    app.AwaitLobby();
    app.Open("RedeemPointsButton");
    app.driver.Expect("ClubBalance", "4,000 points");
    app.driver.Expect("Product5/CostText", "50,000 points");
}

TEST(Club, AListThatTheServiceRefusesHidesNoOtherAndIsAskedForAgain) {
    Clubhouse app;
    app.service.AnswerInstead(R"({"success": false, "items": []})",
                              {.path = "playerpoints/redeem_list/", .next = 3});
    app.Join(CasinoApp::basic, 0);
    app.Open("AchievementsButton");
    app.driver.Wait(1);
    app.driver.Expect("'First Steps'", Is::Shown);
    app.Open("RedeemPointsButton");
    app.driver.Expect("Product1", Is::Gone);
    app.driver.Until("Product1", Is::Shown);
}

TEST(Club, OffersNoRewardsWhileTheServiceRefusesThePoints) {
    Clubhouse app;
    app.service.AnswerInstead(R"({"success": false})", {.path = "playerpoints/request/"});
    app.Join(CasinoApp::basic, 0);
    app.Open("EarnPointsButton");
    app.driver.Expect("WatchAd/Go", Is::Dead);
    app.Review();
    app.driver.Wait(1);
    app.driver.Expect("Reward/RewardText", Is::Gone);
}

TEST(Club, AReviewBeforeTheFirstAnswerEarnsItsPoints) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    app.SwitchOff();
    app.service.BeSlow(4s, {.path = "users/login/", .next = 1});
    app.SwitchOn();
    app.AwaitLobby();
    EXPECT_FALSE(APIInterface::UserValid());
    app.Review();
    app.Collect("1,000 points");
}

TEST(Club, ItsDataComeOverASlowLineHoweverOftenItIsOpened) {
    Clubhouse app;
    app.service.Change("Bea", {{"points", 90}});
    app.service.BeSlow(1500ms);
    app.SignIn(CasinoApp::basic);
    for (int visit = 0; visit < 3; ++visit) {
        Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
        PlayerPointsAPI::AddToPointsSinceLastPost(1);
        app.Open("EarnPointsButton");
        app.driver.Wait(5);
    }
    app.driver.Expect("WatchAd/Go", Is::Alive);
    app.driver.Wait(15);
    app.ExpectPoints(93);
}

TEST(Club, PointsThatArePostedBeforeAnAdvertShowAfterIt) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 90);
    app.Open("EarnPointsButton");
    app.driver.Wait(1);
    app.service.BeSlow(4s, {.path = "achievements/user/", .next = 1});
    UserAPI::PostUserDetailsRequest();
    app.driver.Wait(0.5);
    PlayerPointsAPI::AddToPointsSinceLastPost(1);
    PlayerPointsAPI::PostStats();
    app.driver.Tap("WatchAd/Go");
    app.driver.Wait(4.5);  // the club's data come meanwhile, without that point
    app.driver.Tap("CloseAdvert");
    app.driver.Until("ClubBalance", "91 points");
}

TEST(Club, EachRewardStaysUntilThePlayerHasClosedIt) {
    Clubhouse app;
    engine::Driver& driver = app.driver;
    app.service.Change("Greta", {{"subscription", 1}});
    app.Join(CasinoApp::gold, 5000);
    app.Open("RedeemPointsButton");
    driver.Tap("Product1/Redeem");
    driver.Tap("Redemption/ConfirmButton");
    driver.Until("Reward/RewardText", Is::Shown);
    driver.TapAt(driver.Find("ThanksButton").ScreenArea().Centre());  // meant for Confirm, which was there
    app.Review();
    driver.Wait(3);
    driver.Expect("Reward/RewardText", "2 days of GOLD");
    for (int time = 0; time < 2; ++time) driver.Key("Escape");
    app.Collect("1,000 points");
    driver.Wait(3);
    driver.Expect("Reward/RewardText", Is::Gone);
}

TEST(Club, SharingThatEndsLateClosesNoOtherReward) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    app.Review();
    app.driver.Until("Reward/RewardText", Is::Shown);
    engine::DeviceShare::OnDone onDone;
    const auto share = std::exchange(engine::DeviceShare::share,
                                     [&](const std::string&, const auto& handler) { onDone = handler; });
    app.driver.Tap("Reward/ShareButton");
    engine::DeviceShare::share = share;
    UserAPI::LogOut();
    app.Join(CasinoApp::silver, 0);
    app.Review();
    app.driver.Until("Reward/RewardText", Is::Shown);
    app.driver.Wait(1);
    onDone(engine::DeviceShare::Outcome::Shared);
    app.Collect("1,000 points");
}

TEST(Club, WhatWasEarnedOnAnotherDeviceCountsOnceThePageOpens) {
    Clubhouse app;
    // After a time in the background, the club waits for the next sign-in.
    engine::DeviceLife::OnPause.Raise();
    engine::DeviceLife::OnResume.Raise();
    app.Join(CasinoApp::basic, 0);
    app.service.Change("Bea", {{"points", 500}});
    app.Open("YourPointsButton");
    app.ExpectPoints(500);
}

TEST(Club, ASignOutThatWaitsForTheLastPointsSaysSo) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    PlayerPointsAPI::AddToPointsSinceLastPost(1);
    app.service.BeSlow(4s, {.path = "playerpoints/add/"});
    app.driver.Tap("LogoutButton");
    app.driver.Wait(1);
    app.driver.Expect("Alert/Status", "Signing out...");
    app.Look("signing-out");
    app.driver.Until([] { return !APIInterface::IsUserLoggedIn(); }, "the sign-out");
    app.driver.Until("Alert/Status", Is::Gone);
    EXPECT_EQ(app.service.Account("Bea")["points"], 1);
}

TEST(Club, TheGamesNextRewardLeadsToTheRedeemPage) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 1999);
    app.Enter("ClassicKeno");
    app.driver.Expect("NextRedeemableBtn", "2,000");
    const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(); });
    player->Prepare({});
    player->PlayRound();
    app.driver.Expect("NextRedeemableBtn", "REDEEM!");
    app.Look("club-in-game");
    app.driver.Tap("NextRedeemableBtn");
    app.AwaitLobby();
    app.driver.Until("Product1/Redeem", Is::Alive);
    app.ExpectPoints(2000);
}

TEST(Club, TheReferralIsThePlayersOwn) {
    Clubhouse app;
    for (const auto& member : {CasinoApp::basic, CasinoApp::silver}) {
        app.Join(member, 0);
        app.Open("EarnPointsButton");
        app.driver.Tap("ReferFriend/Info");
        app.Look("club-info");
        app.driver.Key("Escape");
        app.driver.Tap("ReferFriend/Go");
        app.Look("club-referral");
        // The dialog locks while it shares. The next time it can be used again.
        app.driver.Tap("Referral/ShareButton");
        app.driver.Tap("Alert/ConfirmButton");
        app.driver.Tap("ReferFriend/Go");
        app.driver.Tap("CopyURLButton");
        EXPECT_EQ(engine::ClipboardText(),
                  app.service.Address() + "?u=" + app.service.Account(member.nickname)["id"].dump());
        EXPECT_THAT(RunningService::Fetch(engine::ClipboardText()).body, testing::HasSubstr("<h1"));
        UserAPI::LogOut();
        app.driver.Expect("CopyURLButton", Is::Gone);
    }
}

}  // namespace
