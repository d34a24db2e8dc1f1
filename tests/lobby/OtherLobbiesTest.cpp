// The lobbies of all builds but the keno phone's.
#include <gmock/gmock.h>

#include "engine/core/World.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/play/ScreenCheck.h"
#include "engine/scene/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Picture.h"
#include "engine/ui/TextField.h"
#include "foundation/catalogue/Catalogue.h"
#include "lobby/games/AppConfig.h"
#include "lobby/games/GameLoader.h"
#include "lobby/partner/OrmundGameLoader.h"
#include "lobby/redesign/GameHistory.h"
#include "panels/MenuApp.h"
#include "services/loading/Loader.h"
#include "support/CasinoApp.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace casino {
namespace {

using engine::Is;
using testing::ElementsAre;
using enum App::AppType;

void Look(CasinoApp& app, std::string_view what) {
    app.driver.Wait(1);
    EXPECT_THAT(engine::CheckScreen(app.driver), testing::IsEmpty()) << what;
}

std::vector<std::string> ShownIn(const std::string& list) {
    std::vector<std::string> titles;
    for (const auto& game : engine::Driver::Find(list + "/Content").Children())
        if (game->IsActive() && !game->IsGone()) titles.push_back(game->name);
    return titles;
}

// The first press may come before the service has answered for the first time.
TEST(AnyLobby, WaitsForTheFirstAnswerBeforeItCallsAnybodyOffline) {
    for (const CasinoApp::Options& options : {CasinoApp::Options{.app = KestravaMobile},
                                              {.app = Kestrava},
                                              {.app = LumoraMobile},
                                              {.app = Lumora},
                                              {.app = LumoraMobile, .usesRedesignedLobby = true}}) {
        SCOPED_TRACE(fmt::format("{} {}", engine::EnumName(options.app), options.usesRedesignedLobby));
        CasinoApp app(options);
        const std::string play = options.usesRedesignedLobby ? "GuestPlayBtn" : "PlayNow";
        const auto press = [&] {
            app.SwitchOff();
            app.SwitchOn();
            app.AwaitLobby();
            app.driver.Until(play, Is::Alive);
            EXPECT_FALSE(Connection::IsConnected());
            if (!options.usesRedesignedLobby && App::IsMobile()) {
                EXPECT_NE(app.driver.Text("GuestHint"), "No connection just now");
            }
            app.driver.Tap(play);
            app.driver.Wait(0.5);
            app.driver.Expect("LoadingScreen", Is::Shown);
        };
        app.service.BeSlow(std::chrono::seconds(4), {.path = "site/connectiontest/"});
        press();
        app.driver.Until([] { return Loader::ActiveGame() != Game::Null && !Loader::IsLoading(); },
                         "the game");

        app.service.Behave();
        app.service.BeSlow(std::chrono::seconds(60), {.path = "site/connectiontest/"});
        press();
        app.driver.Until("Alert/Status", "It appears your network connection could be causing a problem.");
    }
}

class EveryLobby : public testing::TestWithParam<App::AppType> {};

TEST_P(EveryLobby, ShowsItsOwnGamesAndHearsWhichAreGold) {
    CasinoApp app({.app = GetParam()});
    app.AwaitLobby();
    Look(app, "a guest's first view");
    app.SignIn(CasinoApp::silver);
    Look(app, "a member's games");
    const bool isKeno = App::IsKenoOrKenoMobile();
    EXPECT_EQ(ShownIn("GamesPanel").size(), (isKeno ? KenoCatalogue() : PokerCatalogue()).size());
    EXPECT_EQ(AppConfig::FindGame(isKeno ? Game::ZorvathKeno : Game::TamberloDraw)->CurrentAvailability,
              Availability::Gold);
    for (const GameConfig& config : AppConfig::instance->GameConfigs())
        EXPECT_EQ(config.CurrentAvailability, config.initialAvailability) << config.FormattedName();
    for (const char* tab : {"GoldExclusivesBtn", "PlayersClubBtn"}) {
        if (App::IsMobile()) app.driver.Tap("BackBtn");
        app.driver.Tap(tab);
        Look(app, tab);
        if (std::string_view(tab) != "GoldExclusivesBtn") continue;
        EXPECT_EQ(ShownIn("GoldExclusivesPanel").size(), isKeno ? 3u : 15u);
    }
    // The back key leads to the home view, which on a tablet is the games.
    app.driver.Key("Escape");
    app.driver.Expect(App::IsMobile() ? "PlayNow" : "Heroes", Is::Shown);
}

INSTANTIATE_TEST_SUITE_P(, EveryLobby, testing::Values(LumoraMobile, Lumora, Kestrava),
                         [](const auto& build) { return std::string(engine::EnumName(build.param)); });

TEST(UprightLobby, OffersNoRewardInAGameAndForgetsDeletedDownloads) {
    CasinoApp app({.app = LumoraMobile, .usesRedesignedLobby = true});
    app.AwaitLobby();
    app.Look("upright-landing");
    app.SignIn(CasinoApp::basic);
    app.driver.Wait(1);
    app.Look("upright-basic");
    app.Load(Game::WendaroDraw);
    app.driver.Wait(1);
    app.driver.Expect("TopBar/NextRedeemableBtn", Is::Gone);
    app.GoHome();
    const engine::SceneObject& tick = app.driver.Find("AllGamesPanel/Wendaro Draw/StatusImg");
    EXPECT_TRUE(tick.IsSwitchedOn());
    app.driver.Until("BurgerBarButton", Is::Alive);
    for (const char* button :
         {"BurgerBarButton", "SettingsBtn", "DeleteGamesButton", "Alert/ConfirmButton"}) {
        app.driver.Tap(button);
        app.driver.Wait(1);
    }
    EXPECT_FALSE(tick.IsSwitchedOn());
}

TEST(UprightLobby, LeadsToGoldOnTheSite) {
    MenuApp app({.app = LumoraMobile, .usesRedesignedLobby = true});
    app.SignIn(CasinoApp::basic);
    GameLoader::LoadGame(Game::TamberloDraw);
    app.driver.Until("'GO GOLD NOW'", Is::Alive);
    app.driver.Tap("'GO GOLD NOW'");
    app.driver.Tap("Alert/ConfirmButton");
    app.driver.Wait(0.5);
    EXPECT_THAT(app.pages, ElementsAre(testing::HasSubstr("dest=account&lmid=")));
}

TEST(GameHistory, ListsEachGameOnceAndSurvivesNonsense) {
    GameHistory history;
    for (const Game game : {Game::WendaroDraw, Game::Obrelle, Game::WendaroDraw}) history.AddGame(game);
    EXPECT_EQ(history.Serialize(), R"({"games":[4,1]})");
    EXPECT_THAT(GameHistory::CreateFromJson(R"({"games":[4,-1,"x",300,1]})").games,
                ElementsAre(Game::Obrelle, Game::WendaroDraw));
    EXPECT_TRUE(GameHistory::CreateFromJson("[{").games.empty());
}

class RedesignedLobby : public testing::Test {
protected:
    RedesignedLobby() { app.AwaitLobby(); }
    static bool IsUpright() { return engine::TheWorld().screenSize.x < engine::TheWorld().screenSize.y; }

    CasinoApp app{{.app = LumoraMobile, .usesRedesignedLobby = true}};
    engine::Driver& driver = app.driver;
    const std::string freeGame = GameManagementInterface::GetFormattedGameName(freePokerGame);
};

TEST_F(RedesignedLobby, AGuestPlaysTheFreeGameAcrossAndComesBackUpright) {
    Look(app, "the landing page");
    EXPECT_TRUE(IsUpright());
    for (const char* form : {"JoinNowBtn", "LogInBtn"}) {
        driver.Tap(form);
        Look(app, form);
        driver.Key("Escape");
    }
    engine::TheNetwork().isPluggedIn = false;
    driver.Until("Promise", "No connection just now");
    engine::TheNetwork().isPluggedIn = true;
    driver.Until([&] { return driver.Text("Promise").starts_with("Every game type"); });
    driver.Tap("GuestPlayBtn");
    driver.Until("HomeBtn", Is::Alive);
    EXPECT_FALSE(IsUpright());
    driver.Tap("HomeBtn");
    driver.Until("JoinNowBtn", Is::Alive);
    EXPECT_TRUE(IsUpright());
}

TEST_F(RedesignedLobby, AGuestReachesTheSettings) {
    for (const char* button : {"BurgerBarButton", "SettingsBtn", "GdprSettingsBtn"}) {
        driver.Tap(button);
        Look(app, button);
    }
}

TEST_F(RedesignedLobby, TheFormForFacebookHasRoomForItsNote) {
    APIInterface::onFacebookRegistration.Raise({.firstName = "Fay", .lastName = "Brook"});
    driver.Until("Alert/ConfirmButton", Is::Alive);
    driver.Tap("Alert/ConfirmButton");
    driver.Expect("FacebookNote", Is::Shown);
    Look(app, "the form");
}

TEST_F(RedesignedLobby, TheFormToJoinHasRoomForItsLongestComplaints) {
    driver.Tap("JoinNowBtn");
    for (const auto& [name, complaint] :
         {std::pair("UsernameField", "Sign up failed: Nicknames must be no more than 15 characters"),
          {"PasswordField", "Sign up failed: Passwords must be no more than 20 characters"}}) {
        auto& field = driver.Get<engine::TextField>(name);
        field.ShowError(complaint);
        Look(app, name);
        field.ShowError({});
    }
}

TEST_F(RedesignedLobby, TheMenuOfATableScrollsToItsLastEntry) {
    app.SignIn(CasinoApp::silver);
    app.Load(Game::WendaroDraw);
    driver.Tap("SideMenuButton");
    driver.Find("BigHitItem").SetActive(true);
    for (const auto& [entry, content] :
         {std::pair("UserBtn", "UserContent"), {"BigHitEntry", "BigHitContent"}}) {
        driver.Until(entry, Is::Alive);
        driver.Wait(0.5);
        driver.DoubleTap(entry);  // the second one does not fold it away
        driver.Expect(content, Is::Shown);
        Look(app, entry);
    }
    EXPECT_EQ(driver.Find("SideMenuButton").alpha, 0);  // it has faded out, and stays so
    driver.Drag("BurgerMenu/ScrollView", {0, -600});
    driver.Tap("LogoutBtn");
    driver.Until([] { return !APIInterface::IsUserLoggedIn(); }, "the sign-out");
}

TEST_F(RedesignedLobby, TheSearchGoesFromTabToTabAndNeverShowsWhatIsNotOffered) {
    app.SignIn(CasinoApp::basic);
    Look(app, "a basic member's games");
    driver.Expect("BasicPanel", Is::Shown);
    driver.Drag("AllGamesPanel", {0, -600});
    driver.Tap("SearchField");
    driver.Type("WENDAROD ");
    driver.Frame();
    EXPECT_EQ(driver.Find("AllGamesPanel/Content").at.y, 0);
    EXPECT_THAT(ShownIn("AllGamesPanel"), ElementsAre("Wendaro Draw"));
    driver.Tap("RecentGamesButton");
    driver.Expect("RecentGamesPanel/NoGames", Is::Shown);

    UserAPI::LogOut();
    driver.Until("JoinNowBtn", Is::Alive);
    app.SignIn(CasinoApp::silver);
    driver.Tap("SearchField");
    driver.Type("tamberlo");
    EXPECT_THAT(ShownIn("AllGamesPanel"), ElementsAre());

    UserAPI::LogOut();
    app.SignIn(CasinoApp::gold);
    Look(app, "a gold member's games");
    EXPECT_THAT(ShownIn("AllGamesPanel"), testing::IsSupersetOf({"Tamberlo Draw", "Wendaro Draw"}));
    EXPECT_THAT(ShownIn("GoldPanel"), testing::Contains("Tamberlo Draw"));
    const int wendaroDraw = 201;
    APIInterface::NotifyGameAvailability({wendaroDraw}, {});
    EXPECT_THAT(ShownIn("AllGamesPanel"), testing::Not(testing::Contains("Wendaro Draw")));
}

TEST_F(RedesignedLobby, AnUnconfirmedAccountIsNotLockedIn) {
    app.SignIn({.nickname = "Nell", .email = "new@example.com", .password = "play-new"});
    driver.Until("'My email address is incorrect'", Is::Alive);
    driver.Tap("'My email address is incorrect'");
    app.Look("upright-address");
    driver.Tap("SignOutBtn");
    driver.Until("JoinNowBtn", Is::Alive);
}

TEST_F(RedesignedLobby, WhatWasPlayedIsRememberedNewestFirst) {
    app.SignIn(CasinoApp::silver);
    app.Load(Game::WendaroDraw);
    app.SwitchOff();
    app.SwitchOn();
    driver.Until("RecentGamesButton", Is::Alive);
    driver.Tap("RecentGamesButton");
    Look(app, "a silver member's recent games");
    EXPECT_THAT(ShownIn("RecentGamesPanel"), ElementsAre(freeGame, "Wendaro Draw"));
    EXPECT_THAT(ShownIn("SilverPanel"), ElementsAre("Wendaro Draw", freeGame));

    // Renewing the player's record takes no card from under the finger.
    const engine::Ref<engine::SceneObject> card = driver.Find("SilverPanel/Wendaro Draw");
    UserAPI::PostUserDetailsRequest();
    driver.Wait(1);
    EXPECT_TRUE(card);
}

TEST_F(RedesignedLobby, TheFootOffersNoGameThatWouldBeRefused) {
    app.SignIn(CasinoApp::gold);
    app.Load(Game::TamberloDraw);
    app.GoHome();
    UserAPI::LogOut();
    app.SignIn(CasinoApp::silver);
    EXPECT_THAT(ShownIn("SilverPanel"), ElementsAre(freeGame));
}

TEST_F(RedesignedLobby, DeletedDataTakesTheRecentGamesAlong) {
    app.SignIn(CasinoApp::silver);
    app.Load(Game::WendaroDraw);
    app.GoHome();
    for (const char* button :
         {"BurgerBarButton", "SettingsBtn", "DeleteLocalSaveButton", "Alert/ConfirmButton"}) {
        driver.Until(button, Is::Alive);
        driver.Tap(button);
    }
    driver.Until([] { return !APIInterface::IsUserLoggedIn(); }, "the deletion");
    app.SignIn(CasinoApp::silver);
    EXPECT_THAT(ShownIn("SilverPanel"), ElementsAre(freeGame));
    app.Load(Game::SorrelinDraw);
    app.GoHome();
    EXPECT_THAT(ShownIn("SilverPanel"), ElementsAre("Sorrelin Draw", freeGame));
}

TEST(PartnerLobby, AStripStepsToItsEndAndNoGameStarts) {
    CasinoApp app({.app = OrmundSales});
    engine::Driver& driver = app.driver;
    app.AwaitLobby();
    Look(app, "the games");
    size_t shown = 0;
    for (const auto& strip : driver.Find("Strips/Content").Children())
        shown += strip->Need("ContentRect").Children().size();
    EXPECT_EQ(shown, PokerCatalogue().size());
    for (const std::string strip : {"Newest", "ProvenWinners"}) {
        const int games = static_cast<int>(driver.Find(strip + "/ContentRect").Children().size());
        driver.Expect(strip + "/ButtonLeft", Is::Dead);
        for (int stop = 0; stop < games - 4; ++stop) driver.Tap(strip + "/ButtonRight");
        driver.Expect(strip + "/ButtonRight", Is::Dead);
        driver.Wait(2);
        EXPECT_EQ(driver.Find(strip + "/ContentRect").at.x,
                  -200.0f * static_cast<float>(std::max(0, games - 4)));
    }
    driver.Tap("LogoutBtn");
    driver.Key("Escape");
    driver.Tap("Sorrelin Draw");
    driver.Wait(2);
    EXPECT_TRUE(CasinoApp::IsInLobby());
}

TEST(PartnerGame, OpensInASceneThatExistsAndItsMenuLeadsToTheShowroom) {
    CasinoApp app({.app = OrmundSales});
    app.AwaitLobby();
    EXPECT_EQ(OrmundGameLoader::GetLoadScene({Game::WendaroDraw}), "WendaroDraw_5H");
    EXPECT_EQ(OrmundGameLoader::GetLoadScene({Game::PSL3510}), "PSL3510_3H");
    app.Load(Game::PSL3510);
    app.driver.Until("Page3H/Jacks", Is::Alive);
    app.driver.Tap("Page3H/Jacks");
    app.driver.Until("ShowroomButton", Is::Gone);
    app.driver.Tap("PlayBar/MoreGames");
    app.Look("game-menu");
    app.driver.Tap("ShowroomButton");
    app.AwaitLobby();
}

TEST(PartnerGame, HasThePartnersLookAndLinksToOtherGames) {
    for (const App::AppType build : {OrmundSales, Lumora}) {
        CasinoApp app({.app = build, .files = {{"scenes/Show.xml", R"(<scene>
            <use prefab="poker/table" game="WendaroDraw" hands="5"/>
            <object name="Logo" size="60 60"><Picture name="icons/home"/><OrmundSpriteSwapper ormundSprite="brand/Ormund/icon"/></object>
            <use prefab="ui/button" name="Same" at="100 70"><OrmundGameLink game="WendaroDraw"/></use>
            <use prefab="ui/button" name="Other" at="400 70"><OrmundGameLink game="TamberloDraw"/></use>
          </scene>)"}}});
        app.AwaitLobby();
        app.driver.Open("Show");
        app.driver.Wait(1);
        EXPECT_EQ(app.driver.Find("PartnerLook").IsSwitchedOn(), App::IsOrmund());
        EXPECT_EQ(app.driver.Get<engine::Picture>("Logo").Name(),
                  App::IsOrmund() ? "brand/Ormund/icon" : "icons/home");
        app.driver.Expect("Same", Is::Dead);
        app.driver.Tap("Other");
        app.AwaitLobby();
        EXPECT_EQ(engine::ThePreferences().GetInt("OrmundGameLink", 0), 202);
    }
}

TEST(PartnerLobby, SigningOutWarnsWhileThereIsNoConnection) {
    CasinoApp app({.app = OrmundSales});
    engine::Driver& driver = app.driver;
    app.AwaitLobby();
    driver.Tap("LogoutBtn");
    app.service.Stop();
    driver.Until("Warning", "You currently have no internet and will be unable to log back in.");
    Look(app, "the question");
    app.service.Start();
    driver.Until([&] { return driver.Text("Warning").empty(); });
    driver.Tap("LogoutConfirmationPage/ConfirmBtn");
    // Nobody can sign in here: both forms lead back to the games.
    for (const auto& [open, cancel] :
         {std::pair("LoginBtn", "CancelLoginBtn"), {"RegisterBtn", "CancelRegistrationBtn"}}) {
        Look(app, "the landing page");
        driver.Tap(open);
        Look(app, open);
        driver.Tap(cancel);
        driver.Tap("LogoutBtn");
        driver.Tap("LogoutConfirmationPage/ConfirmBtn");
    }
}

}  // namespace
}  // namespace casino
