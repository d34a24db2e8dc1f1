// The side menus of all builds: what they offer to whom and where, and where that leads.
#include "MenuApp.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/devices/DeviceScreen.h"
#include "engine/play/Monkey.h"
#include "foundation/messages/Messenger.h"
#include "foundation/ports/DeveloperPanel.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;
using engine::Is;
using testing::HasSubstr;

namespace {

std::string Entries() { return engine::Driver::Text("Drawer/ScrollView"); }

struct MenuCase {
    const char* name;
    App::AppType app;
    const char *table, *forGuests, *forMembers, *atTable;
    friend void PrintTo(const MenuCase& build, std::ostream* out) { *out << build.name; }
};

constexpr const char* phoneGuest = "Settings Web site Help Support Write to us About";
constexpr const char* phoneMember =
    "My account Settings Theme Web site Help Support Write to us Rate the app About Sign out";
constexpr const char* tabletGuest = "Settings Web site Help Support Write to us";

constexpr MenuCase menuCases[] = {
    {"keno", App::AppType::KestravaMobile, "ClassicKeno", phoneGuest, phoneMember, "My score "},
    {"poker", App::AppType::LumoraMobile, "SorrelinDraw_3H", phoneGuest, phoneMember, "My score "},
    {"kenoTablet", App::AppType::Kestrava, "ClassicKeno", tabletGuest,
     "My account Settings Web site Help Support Write to us Sign out", ""},
    {"pokerTablet", App::AppType::Lumora, "SorrelinDraw_3H", tabletGuest,
     "My account Settings Theme Web site Help Support Write to us Sign out", ""},
};

class SideMenuOfBuild : public testing::TestWithParam<MenuCase> {};

TEST_P(SideMenuOfBuild, FollowsThePlayerFromTheLobbyToATableAndOut) {
    const MenuCase& build = GetParam();
    MenuApp app({.app = build.app});
    engine::Driver& driver = app.driver;
    const auto look = [&](const char* state) { app.Look(fmt::format("{}-{}", build.name, state)); };
    const auto expectEntries = [&](const std::string& entries, const char* state) {
        app.OpenMenu();
        EXPECT_EQ(Entries(), entries);
        look(state);
        driver.Key("Escape");
        driver.Until("Menus/Drawer", Is::Gone);
    };
    look("lobby");
    expectEntries(build.forGuests, "guest");
    app.SignIn(CasinoApp::gold);
    expectEntries(build.forMembers, "member");
    app.Enter(build.table);
    look("table");
    expectEntries(fmt::format("Back to the lobby {}{}", build.atTable, build.forMembers), "table-menu");

    const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
    player->Prepare({});
    player->BeginRound();
    driver.Tap("SideMenuButton");
    driver.Frame();
    driver.Expect("Menus/Drawer", Is::Gone);
    if (!App::IsTablet()) driver.Tap("Alert/ConfirmButton");
    player->FinishRound();

    app.Choose("LogoutButton");
    app.AwaitLobby();
    expectEntries(build.forGuests, "signed-out");
    EXPECT_EQ(app.service.Rounds("Greta").size(), 1u);
}

INSTANTIATE_TEST_SUITE_P(, SideMenuOfBuild, testing::ValuesIn(menuCases), testing::PrintToStringParamName());

TEST(SideMenuTest, LinksLeadToPagesOfTheSite) {
    MenuApp app;
    app.SignIn(CasinoApp::silver);
    const auto expectPage = [&](const char* title, bool namesPlayer) {
        app.driver.Tap("Alert/ConfirmButton");
        ASSERT_EQ(app.pages.size(), 1u) << title;
        EXPECT_EQ(app.pages[0].find("&token=") != std::string::npos, namesPlayer) << title;
        const RunningService::Answer page = RunningService::Fetch(app.pages[0]);
        EXPECT_EQ(page.status, 200);
        EXPECT_THAT(page.body, HasSubstr(fmt::format(">{}</h1>", title)));
        app.pages.clear();
    };
    for (const auto& [entry, title] :
         {std::pair{"AccountButton", "My account"}, {"WebsiteButton", "Home"}, {"HelpButton", "Help"}}) {
        app.Choose(entry);
        expectPage(title, true);
    }
    app.Choose("SupportButton");
    expectPage("Support", false);
    app.driver.Tap("Drawer/SettingsButton");
    app.driver.Tap("GdprSettingsBtn");
    app.driver.Tap("CcpaBtn");
    expectPage("Your California privacy rights", false);
    app.driver.Tap("DataSharingOptOutBtn");
    expectPage("Data sharing settings", false);

    EXPECT_THAT(RunningService::Fetch(app.service.Address() + "kenoapp/site/visit/?dest=%3Cscript%3E").body,
                testing::Not(HasSubstr("<script>")));
}

TEST(SideMenuTest, MyScoreShowsWhatTheLevelHas) {
    MenuApp app;
    for (const auto& [member, score] : {std::pair{CasinoApp::basic, "Your Score: Upgrade"},
                                        {CasinoApp::silver, "Your Score: Upgrade"},
                                        {CasinoApp::gold, "Your Score: 0"}}) {
        app.SignIn(member);
        app.Enter("ClassicKeno");
        app.OpenMenu();
        app.Look(fmt::format("menu-{}", member.nickname));
        app.driver.Tap("MyScoreButton");
        app.driver.Until("MyScore/Username", fmt::format("Hello {}", member.nickname));
        app.driver.Expect("MyScore/DailyScore", score);
        app.Look(fmt::format("score-{}", member.nickname));
        app.driver.Tap("MyScore/CloseButton");
        app.Choose("BackToMainMenuButton");
        app.AwaitLobby();
        app.Choose("LogoutButton");
    }
    app.Choose("AboutButton");
    app.driver.Expect("About/Version", Is::Shown);
    app.Look("about");
}

TEST(SideMenuTest, OfflineItOffersToReconnect) {
    MenuApp app;
    app.SignIn(CasinoApp::gold);
    engine::TheNetwork().isPluggedIn = false;
    app.driver.Until([] { return !Connection::IsConnected(); });
    app.OpenMenu();
    EXPECT_THAT(Entries(), testing::EndsWith("Try to reconnect Settings Theme About Sign out"));
    app.Look("offline");
    app.driver.Tap("AttemptReconnectButton");
    app.driver.Until("Alert/Status", "Could not connect to internet");
    app.driver.Tap("Alert/ConfirmButton");
    engine::TheNetwork().isPluggedIn = true;
    app.driver.Tap("AttemptReconnectButton");
    app.driver.Wait(0.2);
    EXPECT_EQ(Entries(), phoneMember);
}

TEST(SideMenuTest, ItsButtonKeepsOffTheScreensOfAGame) {
    using enum MessengerMessageType;
    for (const bool usesRedesignedLobby : {false, true}) {
        MenuApp app({.app = App::AppType::LumoraMobile, .usesRedesignedLobby = usesRedesignedLobby});
        app.SignIn(CasinoApp::gold);
        app.Enter("SorrelinDraw_3H");
        app.driver.Tap("PlayBar/Help");
        app.driver.Until("SideMenuButton", Is::Gone);
        app.driver.Tap("HelpDialog/CloseButton");
        app.driver.Until("SideMenuButton", Is::Alive);
        app.driver.Tap("'PAYS'");
        app.driver.Until("SideMenuButton", Is::Gone);
        Messenger::Broadcast<PPCameraZoomIn>(true);
        app.driver.Tap("PaysDialog/CloseButton");
        app.driver.Wait(1);
        app.driver.Expect("SideMenuButton", Is::Gone);
        Messenger::Broadcast<PPCameraZoomOut>(true);
        app.driver.Until("SideMenuButton", Is::Alive);
    }
}

TEST(SideMenuTest, OnlyOverThePokerGameMenuItOffersNothingOfTheAccount) {
    MenuApp app({.app = App::AppType::LumoraMobile});
    app.SignIn(CasinoApp::gold);
    app.Load(Game::SorrelinDraw);
    app.OpenMenu();
    EXPECT_EQ(Entries(), fmt::format("Back to the lobby {}", phoneGuest));
    app.driver.Tap("Drawer/BackToMainMenuButton");
    app.AwaitLobby();
    app.OpenMenu();
    EXPECT_EQ(Entries(), phoneMember);
}

TEST(UserInfoTest, OnATabletTheFiguresLeadToTheStatisticsBetweenDraws) {
    MenuApp app({.app = App::AppType::Kestrava});
    app.SignIn(CasinoApp::silver);
    app.Enter("ClassicKeno");
    app.driver.Expect("TopBar/DailyScore", "Your Score: Upgrade");
    const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(); });
    player->Prepare({});
    player->BeginRound();
    app.driver.Tap("Figures");
    app.driver.Expect("Alert/Dialog", Is::Gone);
    player->FinishRound();
    app.driver.Tap("Figures");
    app.driver.Tap("Alert/ConfirmButton");
    EXPECT_THAT(app.pages, testing::ElementsAre(HasSubstr("dest=stats")));
}

TEST(SideMenuTest, AtAGuestsTableItKeepsClearOfANotch) {
    MenuApp app({.hasNotch = true});
    app.Enter("ClassicKeno");
    engine::TheScreen().TurnOver();
    app.Look("notch-table");
    app.OpenMenu();
    EXPECT_EQ(Entries(), fmt::format("Back to the lobby {}", phoneGuest));
    app.Look("notch-menu");
}

TEST(SideMenuTest, OnlyDevelopersAreLedToTheTestingPanel) {
    struct Panel : engine::Living, DeveloperPanel {
        void Show() override { ++shown; }
        int shown = 0;
    } panel;
    MenuApp app;
    DeveloperPanel::instance = &panel;
    app.service.Change("Greta", {{"dev", 1}});
    app.SignIn(CasinoApp::gold);
    app.Enter("ClassicKeno");
    app.OpenMenu();
    app.Look("developer");
    app.driver.Tap("TestingPanelBtn");
    EXPECT_EQ(panel.shown, 0);
    app.driver.Until("Menus/Drawer", Is::Gone);
    EXPECT_EQ(panel.shown, 1);
}

TEST(SideMenuTest, TheRedesignedLobbyHasItsOwn) {
    MenuApp app({.app = App::AppType::LumoraMobile, .usesRedesignedLobby = true});
    engine::Driver& driver = app.driver;
    app.SignIn(CasinoApp::gold);
    driver.Until("UserButton", Is::Alive);
    driver.Expect("SideMenuButton", Is::Gone);
    driver.Tap("UserButton");
    driver.Until("UserContent/UsernameText", "Hello Greta");
    driver.Wait(0.5);
    app.Look("burger-user");
    driver.Tap("UploadImageBtn");
    driver.Until("CropDialog", Is::Shown);
    driver.Wait(1);
    app.Look("burger-photo");
    driver.Key("Escape");
    driver.Until("BurgerBarButton", Is::Alive);
    driver.Tap("BurgerBarButton");
    driver.Wait(0.6);
    driver.Tap("SettingsBtn");
    app.Look("burger-settings");
    driver.Tap("Settings/ThemeBtn");
    app.Look("burger-theme");
    driver.Tap("DiscardButton");

    app.Load(Game::SorrelinDraw);
    app.OpenMenu();
    EXPECT_EQ(driver.Text("BurgerMenu/ScrollView"), "My profile Big hit Home Sign out");
    app.Look("burger-table");
    driver.Tap("BurgerMenu/HomeBtn");
    app.AwaitLobby();
    driver.Until("BurgerBarButton", Is::Alive);
    driver.Tap("BurgerBarButton");
    driver.Wait(0.6);
    driver.Tap("BurgerMenu/LogoutBtn");
    driver.Until("JoinNowBtn", Is::Alive);
}

TEST(SideMenuTest, ThePartnerHasOnlyThatOfItsLobby) {
    MenuApp app({.app = App::AppType::OrmundSales});
    EXPECT_TRUE(engine::FindAll("SideMenuButton").empty());
    app.driver.Tap("MenuBtn");
    app.driver.Until("Brochure", Is::Alive);
    app.Look("partner");
    app.driver.Tap("CloseSidebar");
    app.driver.Until("Brochure", Is::Gone);
}

// Whatever fails in the app ends the monkey's play. MONKEY_ROUNDS and MONKEY_SEED are for long runs.
TEST(SideMenuTest, AMonkeyOpensAllOfItUnderAFaultyService) {
    const auto asked = [](const char* name, int otherwise) {
        return std::getenv(name) ? std::atoi(std::getenv(name)) : otherwise;
    };
    const int seed = asked("MONKEY_SEED", 0);
    MenuApp app({.app = menuCases[seed % 4].app});
    engine::Monkey monkey(app.driver, static_cast<uint64_t>(seed));
    constexpr const char* entries[] = {"SettingsButton", "ThemeButton",   "ContactButton",
                                       "ReviewButton",   "MyScoreButton", "SideMenuButton"};
    for (int round = 0; round < asked("MONKEY_ROUNDS", 6); ++round) {
        app.service.Behave();
        app.AwaitLoader();
        if (!APIInterface::IsUserLoggedIn())
            UserAPI::PostNewLogin(CasinoApp::gold.email, CasinoApp::gold.password);
        app.driver.Wait(0.5);
        app.AwaitLoader();
        if (round % 6 == 3 && CasinoApp::IsInLobby()) app.Load(CasinoApp::GameOf(menuCases[seed % 4].table));
        app.service.DropReplies({.every = 3});
        app.service.AnswerNonsense({.every = 4});
        app.service.AnswerStatus(500, {.every = 5});
        for (const char* name : {"SideMenuButton", entries[round % 6]}) {
            const engine::Aim aim = engine::AimAt(app.driver.Find(name));
            if (aim.obstacle.empty()) app.driver.TapAt(aim.point);
            app.driver.Wait(0.5);
        }
        monkey.Play(8);
        for (int press = 0; press < 3; ++press) {
            app.driver.Key("Escape");
            app.driver.Wait(0.4);
        }
    }
}

}  // namespace
