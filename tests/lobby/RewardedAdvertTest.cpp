// Adverts that members watch for points.
#include "Clubhouse.h"
#include "engine/devices/DeviceAdverts.h"
#include "service/ChangeDatabase.h"
#include "webclient/UserAPI.h"

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;

TEST(RewardedAdvert, OnlyAnAdvertThatIsWatchedToItsEndEarnsPointsUpToTheDaysMaximum) {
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

TEST(RewardedAdvert, AWatchedAdvertIsRewardedOnceWhateverBecomesOfItsPost) {
    const WhichRequests post{.path = "playerpoints/video/", .next = 1};
    const std::pair<const char*, std::function<void(Clubhouse&)>> troubles[]{
        {"the request is lost", [&](Clubhouse& app) { app.service.DropReplies(post, false); }},
        {"the answer is lost", [&](Clubhouse& app) { app.service.DropReplies(post); }},
        {"the answer is lost, the balance after it, and the answer to a review",
         [&](Clubhouse& app) {
             app.service.DropReplies(post);
             app.service.AnswerStatus(503, {.path = "playerpoints/request/", .next = 2});
             app.driver.Until("AdvertScreen", Is::Gone);
             app.service.DropReplies({.path = "playerpoints/feedback/", .next = 1});
             app.Review();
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

TEST(RewardedAdvert, AnAdvertThatIsRecordedAsTheAppDiesIsRewardedOnce) {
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

TEST(RewardedAdvert, TwoAdvertsInARowAreRewardedOneAfterAnother) {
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

TEST(RewardedAdvert, NeitherEscapeInAnAdvertNorItsRewardTurnsTheLobbysPage) {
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

TEST(RewardedAdvert, OnlyMembersAreOfferedAdvertsForPoints) {
    Clubhouse app;
    app.Join(CasinoApp::basic, 0);
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.driver.Until("MenuWatchAdButton", Is::Shown);
    UserAPI::LogOut();
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.driver.Until("PlayNow", Is::Alive);
    app.driver.Expect("MenuWatchAdButton", Is::Gone);
}
