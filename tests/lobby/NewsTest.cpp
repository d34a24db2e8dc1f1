// The lobby's news: heroes, the big hit, contests, top scores, and what depends on the player's level.
#include <gmock/gmock.h>

#include "engine/scene/Scenes.h"
#include "foundation/widgets/ScrollSnapRect.h"
#include "lobby/Mother.h"
#include "panels/MenuApp.h"
#include "webclient/APIInterface.h"
#include "webclient/MotherAPI.h"
#include "webclient/UserAPI.h"

using namespace casino;
using engine::Is;
using testing::HasSubstr;

namespace {

class Newsroom : public MenuApp {
public:
    explicit Newsroom(App::AppType build = App::AppType::KestravaMobile) : MenuApp({.app = build}) {}

    void Become(const Member& member) {
        if (APIInterface::IsUserLoggedIn()) UserAPI::LogOut();
        SignIn(member);
        driver.Wait(1);
        Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
        driver.Wait(0.5);
    }
    void TapHero(int number) {
        driver.Get<ScrollSnapRect>("HeroPages").Reset();
        driver.Get<ScrollSnapRect>("HeroPages").SetPage(number - 1);
        driver.Frame();
        driver.Tap(fmt::format("HeroImage{}", number));
    }
    // Returns where the link that the player is being asked about leads.
    std::string Follow() {
        driver.Tap("Alert/ConfirmButton");
        driver.Wait(0.5);
        return std::exchange(pages, {}).at(0);
    }
};

class NewsInEveryBuild : public testing::TestWithParam<App::AppType> {};

TEST_P(NewsInEveryBuild, ShowsByLevelAndAlsoAfterAStartOffline) {
    Newsroom app(GetParam());
    engine::Driver& driver = app.driver;
    const bool isPhone = !App::IsTablet();
    driver.Expect("PlayNow", Is::Alive);
    if (isPhone) driver.Expect("AnonBanner", Is::Shown);
    app.Look("news-guest");

    app.Become(CasinoApp::basic);
    driver.Expect("BigHitBtn", Is::Gone);
    driver.Expect(isPhone ? "BasicBanner" : "HouseAdObject", Is::Shown);
    app.Look("news-basic");

    app.Become(CasinoApp::silver);
    driver.Tap("BigHitBtn");
    EXPECT_THAT(driver.Text("LargeHitText"),
                testing::EndsWith(App::IsKenoOrKenoMobile() ? " | TenSpotTom" : " | Solveig"));
    app.Look("news-big-hit");
    driver.Key("Escape");
    driver.Tap("ContestsBtn");
    app.Look("news-contests");
    driver.Tap("DailyContestInterface");
    EXPECT_THAT(app.Follow(), HasSubstr("dest=contests&lmid="));
    driver.Key("Escape");
    app.Look("news-silver");

    app.SwitchOff();
    app.service.Stop();
    app.SwitchOn();
    app.AwaitLobby();
    app.Look("news-offline");
    driver.Expect("BigHitBtn", isPhone ? Is::Shown : Is::Gone);
    driver.Expect("Marker3", Is::Shown);
    EXPECT_THAT(driver.Text("TopScore"), HasSubstr(APIInterface::RetrieveTopScores().at(0).Username()));
    for (const TopScoreEntry& entry : APIInterface::RetrieveTopScores())
        EXPECT_EQ(entry.GameId() < 200, App::IsKenoOrKenoMobile());
    driver.Tap("ContestsBtn");
    driver.Until("MonthlyContestInterface/GameImage", Is::Shown);
    driver.Expect("WeeklyContestInterface/BlurbText", "Five days, one leader");
}

INSTANTIATE_TEST_SUITE_P(, NewsInEveryBuild,
                         testing::Values(App::AppType::KestravaMobile, App::AppType::LumoraMobile,
                                         App::AppType::Kestrava, App::AppType::Lumora),
                         [](const auto& build) { return std::string(engine::EnumName(build.param)); });

TEST(Heroes, AskAGuestToJoinButForTheThird) {
    Newsroom app;
    app.TapHero(1);
    app.driver.Expect("SignUpInterface", Is::Shown);
    app.driver.Key("Escape");
    app.TapHero(3);
    app.driver.Until([] { return engine::TheScenes().Active() == "ClassicKeno"; });
}

TEST(Heroes, InviteNoMemberToJoinWhileTheServicesAreOnTheirWay) {
    Newsroom app;
    app.service.BeSlow(std::chrono::seconds(60), {.path = "site/heroes/"});
    UserAPI::LogOut();
    app.Become(CasinoApp::basic);
    app.driver.Expect("Marker1", Is::Shown);
    app.driver.Expect("Marker2", Is::Gone);
    app.Look("news-on-its-way");
}

TEST(Heroes, TellOnlyTheOperatorWhoComesAndKeepToTheirSlots) {
    Newsroom app;
    RunningService::json heroes;
    for (const std::string& action : std::vector<std::string>{
             app.service.Address() + "?a", "https://elsewhere.example/?a", "[other]", "", "", "", "", ""})
        heroes.push_back({{"actionURL", action},
                          {"imageURL", app.service.Address() + "pictures/" +
                                           (heroes.size() == 4 ? "missing.png" : "contests/daily.png")}});
    app.service.AnswerInstead(RunningService::json{{"success", true}, {"heroes", heroes}}.dump(),
                              {.path = "site/heroes/"});
    app.Become(CasinoApp::basic);
    app.driver.Expect("Marker5", Is::Gone);
    app.driver.Expect("Marker6", Is::Shown);
    app.TapHero(1);
    EXPECT_THAT(app.Follow(), HasSubstr("&token="));
    app.TapHero(2);
    EXPECT_EQ(app.Follow(), "https://elsewhere.example/?a");
    app.TapHero(3);
    app.driver.Expect("Alert/ConfirmButton", Is::Gone);

    app.service.Stop();
    UserAPI::LogOut();
    Mother::instance->ChangeMenuTab(Mother::MenuTab::None);
    app.driver.Expect("Marker3", Is::Gone);
    app.Look("news-built-in");
}

TEST(BigHit, AMissingPictureIsAskedForAfterGrowingPauses) {
    Newsroom app;
    app.Become(CasinoApp::gold);
    app.service.AnswerInstead(
        RunningService::json{{"success", true}, {"imageURL", app.service.Address() + "pictures/bighit.jpg?2"}}
            .dump(),
        {.path = "site/bighit/"});
    app.service.AnswerStatus(500, {.path = "/pictures/bighit", .next = 3});
    MotherAPI::RequestBigHit();
    app.driver.Wait(2 + 4 + 8 - 1);
    app.driver.Expect("BigHitBtn", Is::Gone);
    app.Look("news-gold");
    app.driver.Wait(2);
    app.driver.Expect("BigHitBtn", Is::Shown);
    app.driver.Expect("GoldBanner", Is::Shown);
}

TEST(Contests, AreAskedForAgainWhenTheServiceHasRefusedThem) {
    CasinoApp app;
    app.service.AnswerInstead(R"({"success": false})", {.path = "contests/", .next = 1});
    app.AwaitLobby();
    app.driver.Wait(1);
    app.driver.Tap("ContestsBtn");
    app.driver.Until("DailyContestInterface", Is::Shown);
}

TEST(Ticker, TurnsEveryFourSecondsAndHidesWithoutScores) {
    Newsroom app;
    const auto receive = [&](const std::string& scores) {
        app.service.AnswerInstead(R"({"success": true, "topscores": [)" + scores + "]}",
                                  {.path = "site/topscores/", .next = 1});
        MotherAPI::RequestTopScores();
        app.driver.Wait(1);
    };
    const std::string two = R"({"user": "Nan &amp; Bill", "game": "113", "score": "12345"},
                               {"user": "Pico", "game": "113", "score": "x"})";
    receive(two);
    for (const char* line : {"Nan & Bill    12,345", "Pico    0", "Nan & Bill    12,345"}) {
        app.driver.Expect("TopScore", std::string("Keno Classic    ") + line);
        app.driver.Wait(4);
    }
    receive("");
    app.driver.Expect("Ticker", Is::Gone);
    receive(two);
    app.driver.Expect("Ticker", Is::Shown);
    UserAPI::onLogout.Raise();
    EXPECT_FALSE(app.driver.Find("Ticker").IsSwitchedOn());
}

TEST(MembersArea, LeadsToTheMembersPagesAndToGold) {
    Newsroom app;
    app.Become(CasinoApp::basic);
    app.driver.Tap("Avatar");
    app.driver.Tap("StatsBtn");
    EXPECT_THAT(app.Follow(), HasSubstr("dest=stats&lmid="));
    app.driver.Tap("MyAccountBtn");
    EXPECT_THAT(app.Follow(), HasSubstr("dest=account&lmid="));
    app.driver.Key("Escape");
    app.driver.Tap("GoGoldFromBasic");
    app.driver.Until("Product1/Redeem", Is::Shown);
}

TEST(GoldArea, TakesMoreGamesThanItsTileHasPictures) {
    for (const App::AppType build : {App::AppType::KestravaMobile, App::AppType::LumoraMobile}) {
        Newsroom app(build);
        APIInterface::NotifyGameAvailability({}, App::IsKenoOrKenoMobile()
                                                     ? std::vector{99, 100, 123, 131, 132}
                                                     : std::vector{201, 202, 203, 205, 213});
        const auto& cards = app.driver.Find("GoldExclusivesPanel/Content").Children();
        EXPECT_EQ(std::ranges::count_if(cards, [](const auto& card) { return card->IsSwitchedOn(); }), 5);
    }
}

}  // namespace
