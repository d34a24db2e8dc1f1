// Points that buy days of gold membership: paid once, and answered until the member has read it.
#include <gmock/gmock.h>

#include "Clubhouse.h"
#include "engine/ui/Clipboard.h"
#include "lobby/games/GameLoader.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/club/PlayersClubAPI.h"
#include "webclient/club/Redemptions.h"

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;

TEST(Redemption, APressRedeemsWhatIsShownNow) {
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

TEST(Redemption, TheSecondTapOfADoubleTapSpendsNothing) {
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

TEST(Redemption, NobodyRedeemsAgainBeforeTheNewBalanceHasCome) {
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

TEST(Redemption, ARedemptionThatArrivesAfterAKillIsPaidOnce) {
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

TEST(Redemption, ARefusalEndsARedemptionUnlessAnEarlierTryMayHaveBeenBooked) {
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

TEST(Redemption, ACodeForGoldDaysComesBackUntilItsOwnerHasReadIt) {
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
    // Cancelled in the browser: only then can the code be used.
    app.service.Change("Greta", {{"subscription", 0}});
    app.SwitchOn();
    app.AwaitLobby();
    driver.Until("Reward/ReasonText", Is::Shown);
    EXPECT_FALSE(APIInterface::GetUser().IsOnRenewableSubscription());
    driver.Expect("Reward/ReasonText", answer);
    app.Load(CasinoApp::GameOf("ClassicKeno"));
    UserAPI::PostUserDetailsRequest();
    driver.Wait(5);
    driver.Expect("Reward/ReasonText", Is::Gone);
    Clubhouse::Review();
    app.Collect("1,000 points");  // whoever closes another reward keeps the code
    app.GoHome();
    driver.Until("Reward/ReasonText", Is::Shown);
    driver.Tap("Reward/ShareButton");
    driver.Tap("Alert/ConfirmButton");
    driver.Expect("Reward/ReasonText", answer);  // only the picture was shared
    driver.Tap("ThanksButton");
    const std::string code = engine::ClipboardText();
    EXPECT_THAT(code, testing::StartsWith("Your code for 2 free days is"));
    app.service.Change("Greta", {{"subscription", 1}});
    UserAPI::PostUserDetailsRequest();
    driver.Wait(5);
    driver.Expect("Reward/ReasonText", Is::Gone);

    app.Open("RedeemPointsButton");
    driver.Tap("Product1/Redeem");
    driver.Tap("Redemption/ConfirmButton");
    app.Collect("2 days of GOLD");
    EXPECT_THAT(engine::ClipboardText(), testing::StartsWith(code + "\nYour code for 2 free days is"))
        << "the member may not have pasted the first one yet";
}

TEST(Redemption, AnAnswerThatIsSlowToBeRepeatedHoldsUpNoOther) {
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

TEST(Redemption, ACodeThatComesLateWaitsForTheLobby) {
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
