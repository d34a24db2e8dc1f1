#include <gmock/gmock.h>

#include "engine/Log.h"
#include "engine/Numbers.h"
#include "engine/devices/DeviceAdverts.h"
#include "engine/devices/DeviceGallery.h"
#include "engine/devices/DeviceLife.h"
#include "engine/devices/DeviceShare.h"
#include "engine/ui/Clipboard.h"
#include "lobby/Mother.h"
#include "lobby/games/GameLoader.h"
#include "service/ChangeDatabase.h"
#include "services/club/PlayersClubManager.h"
#include "support/CasinoApp.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/UserAPI.h"
#include "webclient/club/PlayersClubAPI.h"
#include "webclient/club/Redemptions.h"

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;

namespace {

class Clubhouse : public CasinoApp {
public:
    explicit Clubhouse(App::AppType build = App::AppType::KestravaMobile)
        : CasinoApp({.app = build, .adverts = true}) {
        AwaitLobby();
    }

    void Join(const Member& member, int points) {
        service.Change(member.nickname, {{"points", points}});
        SignIn(member);
        driver.Wait(1);
    }
    void Open(const char* page) {
        if (Mother::instance->ActiveMenuTab() != Mother::MenuTab::Club) {
            Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
            driver.Tap("PlayersClubBtn");
        }
        driver.Tap(page);
    }
    void Collect(const std::string& reward) {
        driver.Until("Reward/RewardText", Is::Shown);
        driver.Expect("Reward/RewardText", reward);
        driver.Tap("ThanksButton");
    }
    // At the service, on the club's page, and in the count that the games show.
    void ExpectPoints(int points, const Member& member = basic) {
        driver.Wait(0.5);
        EXPECT_EQ(service.Account(member.nickname)["points"], points);
        driver.Expect("ClubBalance", engine::Grouped(points) + " points");
        EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), points);
    }
    void WatchAdvert() {
        Open("EarnPointsButton");
        driver.Until("WatchAd/Go", Is::Alive);
        driver.Tap("WatchAd/Go");
        driver.Until("AdvertScreen", Is::Shown);
    }
    void SendPhoto() {
        driver.Shot(DataFolder() / "photo.png");
        engine::DeviceGallery::OnFileDropped.Raise(DataFolder() / "photo.png");
        driver.Tap("CropDialog/ConfirmButton");
    }
    static void Review() { PlayersClubManager::instance->OnUserFeedbackSubmitted(5, "Fine & fair"); }
};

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
    app.driver.Wait(5);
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

TEST(Club, APressRedeemsWhatIsShownNow) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 5000);
    app.service.AnswerInstead(R"({"success": true, "items": [{"productID": "x", "name": "Odd", "points": "1"},
        {"productID": "2", "name": "<b>Five", "points": "4500"}, {"productID": "2", "name": "Twin", "points": "1"}]})",
                              {.path = "playerpoints/redeem_list/"});
    app.Open("RedeemPointsButton");
    app.driver.Until("Product2", Is::Gone);
    app.driver.Tap("Product1/Redeem");
    app.driver.Expect("Redemption/HeadingText", "You are about to redeem 4,500 points for");
    app.driver.Tap("Redemption/ConfirmButton");
    app.ExpectPoints(500);
}

TEST(Club, TheSecondTapOfADoubleTapSpendsNothing) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 24'000);
    app.Open("RedeemPointsButton");
    app.driver.Until("Product4/Redeem", Is::Alive);
    app.driver.DoubleTap("Product4/Redeem");
    app.driver.Expect("Redemption/HeadingText", Is::Shown);
    app.ExpectPoints(24'000);

    app.Review();
    app.driver.Until("Reward/RewardText", Is::Shown);
    app.driver.Wait(1);
    app.driver.DoubleTap("Reward/ThanksButton");
    app.ExpectPoints(25'000);
}

TEST(Club, NobodyRedeemsAgainBeforeTheNewBalanceHasCome) {
    for (const bool isLost : {false, true}) {
        SCOPED_TRACE(isLost ? "the answer is lost, and those after it" : "the answer is slow");
        Clubhouse app;
        engine::Driver& driver = app.driver;
        app.Join(CasinoApp::basic, 5000);
        app.Open("RedeemPointsButton");
        if (isLost) {
            app.service.HangUp({.path = "playerpoints/redeem/", .next = 1});
            app.service.AnswerStatus(503, {.path = "playerpoints/request/", .next = 2});
            app.service.AnswerStatus(503, {.path = "users/user_id/", .next = 2});
        } else {
            app.service.BeSlow(6s, {.path = "playerpoints/redeem/"});
        }
        driver.Tap("Product1/Redeem");
        driver.Tap("Redemption/ConfirmButton");
        if (!isLost)
            PlayersClubAPI::RedeemProduct(APIInterface::GetUser().lmid, UserAPI::GetLoginResponse().token, 1,
                                          "", [](const RedeemResponse&) { ADD_FAILURE() << "a second one"; });
        driver.Wait(1);
        driver.Expect("Product1/Redeem", Is::Dead);
        driver.Expect("Product1/AtWork", Is::Shown);
        app.Look("club-redeeming");
        driver.Wait(4.5);
        driver.Expect("Product1/Redeem", Is::Dead);
        if (!isLost) app.Collect("2 days of GOLD");
        driver.Until("Product1/Redeem", Is::Alive);
        driver.Expect("Product1/AtWork", Is::Gone);
        app.ExpectPoints(3000);
        driver.Until([] { return APIInterface::GetUser().IsGold(); }, "the membership");
    }
}

TEST(Club, ARedemptionThatArrivesAfterAKillIsPaidOnce) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 5000);
    const auto redeem = [&] {
        app.Open("RedeemPointsButton");
        app.driver.Until("Product1/Redeem", Is::Alive);
        app.driver.Tap("Product1/Redeem");
        app.driver.Tap("Redemption/ConfirmButton");
    };
    const int member = APIInterface::GetUser().lmid;
    app.Open("RedeemPointsButton");
    app.driver.Wait(1);
    // The app has to keep its number even when the request fails.
    const std::string late =
        APIEndpoints::GetUrl(APIEndpoints::ClubRedeem, {{"lmid", std::to_string(member)},
                                                        {"token", UserAPI::GetLoginResponse().token},
                                                        {"productID", "1"},
                                                        {"post", Redemptions::Take(member, 1)}});
    app.service.DropReplies({.path = "playerpoints/redeem/", .next = 1}, false);
    redeem();
    app.driver.Wait(0.5);
    app.Kill();
    app.SwitchOn();
    app.AwaitLobby();
    app.Open("RedeemPointsButton");
    app.driver.Wait(2);
    EXPECT_THAT(RunningService::Fetch(late).body, testing::HasSubstr("gold member"));
    redeem();
    app.Collect("2 days of GOLD");
    app.ExpectPoints(3000);
}

TEST(Club, ARefusalEndsARedemptionUnlessAnEarlierTryMayHaveBeenBooked) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 5000);
    app.Open("RedeemPointsButton");
    const auto redeem = [&] {
        app.driver.Tap("Product1/Redeem");
        app.driver.Tap("Redemption/ConfirmButton");
        app.driver.Wait(1);
    };
    const WhichRequests next{.path = "playerpoints/redeem/", .next = 1};
    app.service.AnswerInstead(R"({"success": false})", next, false);
    redeem();
    EXPECT_TRUE(Redemptions::Unread(APIInterface::GetUser().lmid).empty())
        << "a service that answers it as before would refuse the product for ever";

    app.service.HangUp({.path = "playerpoints/redeem/", .next = 2});
    redeem();
    app.service.AnswerInstead(R"({"success": false})", next, false);
    redeem();
    app.Collect("2 days of GOLD");
    app.ExpectPoints(3000);
}

TEST(Club, ACodeForGoldDaysComesBackUntilItsOwnerHasReadIt) {
    Clubhouse app;
    engine::Driver& driver = app.driver;
    app.service.Change("Greta", {{"subscription", 1}});
    app.Join(CasinoApp::gold, 5000);
    app.Open("RedeemPointsButton");
    app.service.HangUp({.path = "playerpoints/redeem/", .next = 1});
    app.service.BeSlow(5s, {.path = "playerpoints/redeem/", .next = 2});
    driver.Tap("Product1/Redeem");
    EXPECT_THAT(driver.Text("Redemption/InfoText"), testing::HasSubstr("You will receive a code"));
    driver.Tap("Redemption/ConfirmButton");
    app.ExpectPoints(3000, CasinoApp::gold);
    driver.Expect("Product1/Redeem", Is::Alive);

    UserAPI::LogOut();
    app.Join(CasinoApp::silver, 5000);
    driver.Wait(5);
    driver.Expect("Reward/ReasonText", Is::Gone);
    UserAPI::LogOut();
    app.SignIn(CasinoApp::gold);
    driver.Until("Reward/ReasonText", Is::Shown);
    const std::string answer = driver.Text("Reward/ReasonText");
    EXPECT_THAT(answer, testing::StartsWith("Your code for 2 free days is"));

    app.Kill();
    app.SwitchOn();
    app.AwaitLobby();
    driver.Until("Reward/ReasonText", Is::Shown);
    driver.Expect("Reward/ReasonText", answer);
    app.Load(CasinoApp::GameOf("ClassicKeno"));
    UserAPI::PostUserDetailsRequest();
    driver.Wait(5);
    driver.Expect("Reward/ReasonText", Is::Gone);
    app.GoHome();
    driver.Until("Reward/ReasonText", Is::Shown);
    driver.Tap("Reward/ShareButton");
    driver.Tap("Alert/ConfirmButton");
    driver.Expect("Reward/ReasonText", answer);  // only the picture was shared
    driver.Tap("ThanksButton");
    UserAPI::PostUserDetailsRequest();
    driver.Wait(5);
    driver.Expect("Reward/ReasonText", Is::Gone);
}

TEST(Club, AnAnswerThatIsSlowToBeRepeatedHoldsUpNoOther) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 5000);
    app.Open("RedeemPointsButton");
    app.service.HangUp({.path = "playerpoints/redeem/", .next = 1});
    app.service.BeSlow(15s, {.path = "playerpoints/redeem/", .next = 2});
    app.driver.Tap("Product1/Redeem");
    app.driver.Tap("Redemption/ConfirmButton");
    app.driver.Wait(1);
    app.Review();
    app.driver.Wait(2);
    app.driver.Expect("Reward/RewardText", "1,000 points");
}

TEST(Club, ACodeThatComesLateWaitsForTheLobby) {
    for (const char* slow : {"playerpoints/redeem/", ""}) {
        SCOPED_TRACE(*slow ? "it comes at the table" : "it comes while the connection is checked for a game");
        Clubhouse app;
        app.service.Change("Greta", {{"subscription", 1}});
        app.Join(CasinoApp::gold, 5000);
        app.Open("RedeemPointsButton");
        app.service.BeSlow(4s, {.path = slow});
        app.driver.Tap("Product1/Redeem");
        app.driver.Tap("Redemption/ConfirmButton");
        app.driver.Wait(1);
        GameLoader::LoadFreeGame();
        app.driver.Until([] { return engine::TheScenes().Active() == "ClassicKeno"; }, "the game");
        app.driver.Wait(5);
        app.driver.Expect("Reward/ReasonText", Is::Gone);
        app.service.Behave();
        app.service.HangUp({.path = "playerpoints/redeem/"});  // not every service repeats an answer
        app.service.AnswerInstead(R"({"success": true, "items": []})", {.path = "playerpoints/redeem_list/"});
        app.SignIn(CasinoApp::silver);
        app.GoHome();
        app.driver.Wait(1);
        app.driver.Expect("Reward/ReasonText", Is::Gone);
        UserAPI::LogOut();
        app.SignIn(CasinoApp::gold);
        app.driver.Until("Reward/ReasonText", Is::Shown);
        app.Kill();
        app.SwitchOn();
        app.AwaitLobby();
        app.driver.Until("Reward/ReasonText", Is::Shown);
    }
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

TEST(Club, OnlyAnAdvertThatIsWatchedToItsEndEarnsPointsUpToTheDaysMaximum) {
    Clubhouse app;
    engine::Driver& driver = app.driver;
    app.Join(CasinoApp::basic, 0);
    app.Open("EarnPointsButton");
    driver.Tap("WatchAd/Go");
    driver.Until("CloseAdvert", Is::Alive);
    driver.Tap("CloseAdvert");
    app.ExpectPoints(0);

    for (const auto& [supply, alert] :
         {std::pair(engine::AdvertSupply::FailsToShow,
                    "'Rewarded Ad could not be loaded, please try again later.'"),
          {engine::AdvertSupply::Nothing,
           "'A rewarded ad is not available at this time. Please try again soon.'"}}) {
        engine::TheAdvertSupply() = supply;
        driver.Frame();
        PlayersClubManager::RequestRewardedVideo();
        driver.Until(alert, Is::Shown);
        EXPECT_FALSE(PlayersClubManager::WatchingAd());
        driver.Tap("Alert/ConfirmButton");
    }
    driver.Expect("WatchAd/Go", Is::Dead);

    engine::TheAdvertSupply() = engine::AdvertSupply::Plenty;
    for (int advert = 0; advert < 5; ++advert) {
        driver.Until("WatchAd/Go", Is::Alive);
        driver.Tap("WatchAd/Go");
        app.Collect("100 points");
    }
    app.ExpectPoints(500);
    driver.Expect("WatchAd/Done", "Completed");
    driver.Tap("BackBtn");
    driver.Expect("MenuWatchAdButton", Is::Gone);
}

TEST(Club, AWatchedAdvertIsRewardedOnceWhateverBecomesOfItsPost) {
    const WhichRequests post{.path = "playerpoints/video/", .next = 1};
    const std::pair<const char*, std::function<void(Clubhouse&)>> troubles[]{
        {"the request is lost", [&](Clubhouse& app) { app.service.DropReplies(post, false); }},
        {"the answer is lost", [&](Clubhouse& app) { app.service.DropReplies(post); }},
        {"the answer is lost, and the balance after it",
         [&](Clubhouse& app) {
             app.service.DropReplies(post);
             app.service.AnswerStatus(503, {.path = "playerpoints/request/", .next = 2});
         }},
        {"the request is lost, and the answer to a review",
         [&](Clubhouse& app) {
             app.service.DropReplies(post, false);
             app.service.DropReplies({.path = "playerpoints/feedback/", .next = 1});
             app.Review();
         }},
        {"the answer is lost, and the line until the next day",
         [&](Clubhouse& app) {
             app.service.DropReplies(post);
             app.service.AnswerStatus(503, {.path = "playerpoints/request/"});
             app.driver.Until("AdvertScreen", Is::Gone);
             app.driver.Wait(1);
             ChangeDatabase(app.service, "UPDATE ledger SET time = time - 86400");
             app.service.Behave();
         }},
        {"it is refused",
         [&](Clubhouse& app) { app.service.AnswerInstead(R"({"success": false})", post, false); }},
        {"the app dies while the service is away",
         [&](Clubhouse& app) {
             app.service.AnswerStatus(503, {.path = post.path});
             app.driver.Until("AdvertScreen", Is::Gone);
             app.driver.Wait(2);
             app.Kill();
             app.service.Behave();
             app.SwitchOn();
             app.AwaitLobby();
         }},
        {"the member comes back before the answer",
         [&](Clubhouse& app) {
             app.service.BeSlow(6s, post);
             app.driver.Until("AdvertScreen", Is::Gone);
             UserAPI::LogOut();
             app.SignIn(CasinoApp::basic);
         }},
        {"another member signs in during the advert", [&](Clubhouse& app) {
             UserAPI::LogOut();
             app.Join(CasinoApp::silver, 0);
             app.driver.Until("AdvertScreen", Is::Gone);
             app.driver.Wait(10);
             app.driver.Expect("Reward/RewardText", Is::Gone);
             EXPECT_EQ(app.service.Account("Silas")["points"], 0);
             UserAPI::LogOut();
             app.SignIn(CasinoApp::basic);
         }}};
    for (const auto& [trouble, strike] : troubles) {
        SCOPED_TRACE(trouble);
        Clubhouse app;
        app.Join(CasinoApp::basic, 0);
        app.WatchAdvert();
        strike(app);
        app.Collect("100 points");
        app.driver.Wait(60);
        app.driver.Expect("Reward/RewardText", Is::Gone);
        app.Open("EarnPointsButton");
        app.ExpectPoints(PlayersClubManager::HasReviewed() ? 1100 : 100);
    }
}

TEST(Club, AnAdvertThatIsRecordedAsTheAppDiesIsRewardedOnce) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    app.WatchAdvert();
    app.service.BeSlow(4s, {.path = "playerpoints/video/", .next = 1});
    app.driver.Until("AdvertScreen", Is::Gone);
    app.driver.Wait(2);
    app.Kill();
    app.SwitchOn();
    app.AwaitLobby();
    app.driver.Wait(60);
    app.Open("EarnPointsButton");
    app.ExpectPoints(100);
}

TEST(Club, TwoAdvertsInARowAreRewardedOneAfterAnother) {
    for (const bool isAway : {false, true}) {
        SCOPED_TRACE(isAway ? "signed out as the first answer comes" : "signed in");
        Clubhouse app;
        app.Join(CasinoApp::basic, 0);
        app.service.BeSlow(15s, {.path = "playerpoints/video/", .next = 1});
        for (int advert = 0; advert < 2; ++advert) {
            app.WatchAdvert();
            app.driver.Until("AdvertScreen", Is::Gone);
        }
        app.driver.Expect("Reward/RewardText", Is::Gone);
        if (isAway) {
            UserAPI::LogOut();
            app.driver.Wait(20);
            app.SignIn(CasinoApp::basic);
        }
        app.Collect("100 points");
        app.Collect("100 points");
        app.Open("EarnPointsButton");
        app.ExpectPoints(200);
    }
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

TEST(Club, NeitherEscapeInAnAdvertNorItsRewardTurnsTheLobbysPage) {
    using enum Mother::MenuTab;
    for (const auto& [build, tab] :
         {std::pair(App::AppType::KestravaMobile, None), {App::AppType::Lumora, Gold}}) {
        Clubhouse app(build);
        app.Join(CasinoApp::basic, 0);
        Mother::instance->ChangeMenuTab(tab);
        app.driver.Tap("MenuWatchAdButton");
        app.driver.Key("Escape");
        app.driver.Expect("AdvertScreen", Is::Shown);
        app.driver.Until("CloseAdvert", Is::Alive);
        app.driver.Key("Escape");
        app.driver.Wait(0.5);
        app.driver.Expect("AdvertScreen", Is::Gone);

        app.driver.Tap("MenuWatchAdButton");
        app.Collect("100 points");
        app.driver.Wait(1);
        EXPECT_EQ(Mother::instance->ActiveMenuTab(), tab);
    }
}

TEST(Club, OnlyMembersAreOfferedAdvertsForPoints) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.driver.Until("MenuWatchAdButton", Is::Shown);
    UserAPI::LogOut();
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.driver.Until("PlayNow", Is::Alive);
    app.driver.Expect("MenuWatchAdButton", Is::Gone);
}

TEST(Club, TheReferralIsThePlayersOwn) {
    Clubhouse app;
    for (const auto& member : {CasinoApp::basic, CasinoApp::silver}) {
        app.Join(member, 0);
        app.Open("EarnPointsButton");
        app.driver.Tap("ReferFriend/Info");
        app.Look("club-info");
        app.driver.Tap("ClubInfo/Dismiss");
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
