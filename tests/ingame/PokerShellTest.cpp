// The shells of the poker builds and of the tablets: pay tables, what each level is offered, full screen.
#include "PokerShell.h"
#include "engine/core/World.h"
#include "foundation/catalogue/PlayMode.h"
#include "foundation/dialogs/AlertPanel.h"
#include "ingame/InGameUIManager.h"
#include "poker/framework/menu/GameSelectMenu.h"
#include "poker/framework/pays/Paytable.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"

using namespace casino;
using engine::Is;

namespace {

GameFamily ActiveFamily() { return poker::GameStateManagerBehaviour::GetActivePaytable()->family; }

class CustomPaysPanel : public testing::TestWithParam<App::AppType> {};

TEST_P(CustomPaysPanel, AChosenTableIsPlayedAndRemembered) {
    PokerShell shell(GetParam());
    engine::Driver& driver = shell.driver;
    shell.SitDown(CasinoApp::gold);
    driver.Tap(shell.Paytables());
    driver.Expect("Entry1/Detail", "(6)");
    driver.Expect("Entry2", "Bonus Deluxe");
    driver.Expect("Entry8", "Deuces Wild");
    shell.Look("families");
    driver.Tap("Entry8");
    shell.Look("tables");
    const std::string promised = driver.Text("Entry3/Detail");
    driver.Tap("Entry3");
    driver.Wait(0.2);
    driver.Expect("CustomPaysDialog", Is::Gone);
    driver.Expect("Guides/GameName", "Deuces Wild");
    EXPECT_EQ(ActiveFamily(), GameFamily::F9SF1);
    EXPECT_EQ(poker::GameStateManagerBehaviour::GetActivePaytable()->percentage + "%", promised);
    driver.Tap("BetOne");
    driver.Expect("Bet/Number", "2");

    shell.Deal("");
    driver.Tap(shell.Paytables());
    driver.Expect("CustomPaysDialog", Is::Gone);
    AlertPanel::instance->Reset();
    driver.Until("PlayBar/Draw", Is::Alive);
    shell.PressDraw();
    shell.AwaitEnd();
    EXPECT_EQ(shell.service.Rounds("Greta").size(), 1u);

    shell.SwitchOff();
    shell.SwitchOn();
    shell.AwaitLobby();
    shell.Load(Game::SorrelinDraw);
    driver.Wait(1);
    const ReturnToGameInfo remembered = ReturnToGameInfo::Stored(Game::SorrelinDraw);
    for (const auto* button : engine::TheWorld().Find("Scaler")->GetAll<GameMenuButton>())
        if (button->tabIndex == remembered.Tab && button->buttonIndex == remembered.Button &&
            button->IsActing())
            button->Need<engine::Button>().Click();
    driver.Wait(3);
    EXPECT_EQ(ActiveFamily(), GameFamily::F9SF1);
    driver.Tap(shell.Paytables());
    EXPECT_THAT(driver.Text("CustomPaysDialog/Description"),
                testing::StartsWith("Active Paytable: Deuces Wild "));
    driver.Tap("CustomPaysDialog/CloseButton");
    EXPECT_EQ(InGameUIManager::instance->GetCurrentMenuMode(), InGameUIManager::MenuMode::Closed);
}

INSTANTIATE_TEST_SUITE_P(, CustomPaysPanel, testing::Values(App::AppType::LumoraMobile, App::AppType::Lumora),
                         NameOfBuild);

TEST(PokerPhone, ABasicMemberHasASessionAndThePayTablesButNoTraining) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.service.BeSlow(std::chrono::seconds(4), {"session/"});
    shell.SitDown(CasinoApp::basic);
    EXPECT_FALSE(APIInterface::IsSessionValid()) << "it holds up no free credits";
    shell.driver.Until(APIInterface::IsSessionValid, "the session");
    shell.driver.Expect("TopBar/DailyScore", "Your Score: Upgrade");
    shell.driver.Expect("TrainingBtn", Is::Gone);
    shell.Look("basic");
    shell.driver.Tap("PaytablesBtn");
    shell.driver.Expect("CustomPaysDialog", Is::Shown);
}

TEST(PokerPhone, ALongNameIsInTheBarIfTheGamesOwnNameLeavesRoomForIt) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.service.Change("Greta", {{"nickname", "WanderingWillow"}});
    shell.SitDown(CasinoApp::gold, "Yarrowen_3H");
    shell.driver.Wait(1);
    shell.driver.Expect("UsernameTxt", "WanderingWillow");
    shell.Look("bar-long-player");
    shell.driver.Tap("HomeBtn");
    shell.Enter("CindrelDeluxe_3H");
    shell.driver.Wait(1);
    shell.driver.Expect("UsernameTxt", Is::Gone);
    shell.Look("bar-long-game");
}

TEST(PokerLobby, OneTapSeatsAGuestAtTheFreeGameUntilItsMenuHasBeenUsed) {
    for (const auto build : {App::AppType::LumoraMobile, App::AppType::Lumora}) {
        PokerShell shell(build);
        engine::Driver& driver = shell.driver;
        shell.AwaitLobby();
        driver.Tap("PlayNow");
        driver.Until("PlayBar/Deal", Is::Alive);
        driver.Wait(2);
        shell.Look("first-visit");
        driver.Expect("Guides/GameName", "Jacks or Better");

        driver.Tap("MoreGames");
        driver.Key("Escape");
        driver.Expect("Page3H", Is::Gone);
        driver.Tap("MoreGames");
        driver.Tap("Page3H/Deuces");
        driver.Until("Page3H", Is::Gone);
        driver.Expect("Guides/GameName", "Deuces Wild");
        APIInterface::LoadMother();
        driver.Until("PlayNow", Is::Alive);
        shell.AwaitLobby();
        driver.Tap("PlayNow");
        driver.Until("Page3H/Deuces", Is::Alive);
        driver.Expect("Page3H/Deuces/Highlight", Is::Shown);
    }
}

TEST(PokerTablet, ASilverMemberIsToldWhatGoldWouldAdd) {
    PokerShell shell(App::AppType::Lumora);
    engine::Driver& driver = shell.driver;
    shell.AwaitLobby();
    shell.Enter("PSL3510_3H");
    driver.Expect("LogInButton", Is::Alive);
    shell.Look("guest");

    shell.SignIn(CasinoApp::silver);
    driver.DoubleTap("TrainingBtn");  // the second one does not end it
    driver.Expect("TrainingBtn", "Exit Training  Mode");
    EXPECT_FALSE(PlayMode::IsTraining());
    shell.Look("training-offer");
    driver.Tap("PaytablesButton");
    driver.Expect("TrainingModeBasicContent", Is::Gone);
    driver.Expect("PaytablesBasicContent", Is::Shown);
    driver.Tap("PaytablesButton");
    driver.Until("PlayBar/Deal", Is::Alive);

    driver.Tap("PaytablesButton");
    driver.Wait(0.5);
    driver.Tap("PaytablesBasicContent/CloseButton");
    driver.Until("PlayBar/Deal", Is::Alive);
    driver.Tap("TrainingBtn");
    driver.Key("Escape");
    driver.Until("PlayBar/Deal", Is::Alive);
    driver.Expect("TrainingModeBasicContent", Is::Gone);

    shell.service.Change("Silas", {{"level", "g"}});  // as from another device
    driver.Tap("TrainingBtn");
    driver.Until("TrainingModeBasicContent", Is::Gone);
    driver.Tap("TrainingBtn");
    EXPECT_TRUE(PlayMode::IsTraining());
}

TEST(PokerTablet, AGuestWhoAsksForTrainingIsInvitedToJoin) {
    PokerShell shell(App::AppType::Lumora);
    shell.AwaitLobby();
    shell.Enter("PSL3510_3H");
    shell.Deal("");
    for (const char* button : {"LogInButton", "RegisterButton"}) {
        shell.driver.Tap(button);
        shell.driver.Expect("FinishHandPrompt", Is::Shown);
    }
    shell.PressDraw();
    shell.AwaitEnd();
    shell.driver.Expect("HouseAd", Is::Gone);
    shell.driver.Tap("TrainingBtn");
    shell.Look("guest-offer");
    shell.driver.Tap("HouseAd");
    shell.driver.Until("SignUpInterface", Is::Shown);
}

constexpr CasinoApp::Member partnersStaff{"Orla", "partner@example.com", "play-partner"};

TEST(PokerTablet, ThePartnersStaffCanForceASplitInSelvane) {
    PokerShell shell(App::AppType::Lumora);
    shell.AwaitLobby();
    shell.SignIn(partnersStaff);
    shell.Enter("Selvane_3H");
    shell.driver.Tap("PlayBar/Pick");
    shell.driver.Wait(0.5);
    for (const char* button : {"UseSelvane", "SelvaneValue", "SelvaneIndex"}) shell.driver.Tap(button);
    shell.Look("split-picker");
    shell.driver.Tap("PickDialog/CloseButton");
    shell.driver.Wait(0.5);
    shell.Deal("2d Ks Qs 7h 4c");
    shell.driver.Expect("Hand0/ExtraCard", Is::Shown);
    EXPECT_EQ(engine::Driver::Get<engine::Picture>("Hand0/ExtraCard").Name(), "cards/main/AceSpades");
}

TEST(PokerTablet, ThePartnersStaffOnlyPractise) {
    PokerShell shell(App::AppType::Lumora);
    shell.AwaitLobby();
    shell.SignIn(partnersStaff);
    shell.Enter("SorrelinDraw_3H");
    shell.driver.Expect("OrmundUserOverlay", Is::Shown);
    shell.Look("partner");
    shell.Deal("Js 4c Jh 8d 2h");
    EXPECT_TRUE(shell.PressDraw()) << "no trainer stops them";
    shell.AwaitEnd();
    EXPECT_TRUE(shell.service.Rounds("Orla").empty());

    shell.service.Change("Orla", {{"level", "b"}});
    UserAPI::PostUserDetailsRequest();
    shell.driver.Until([] { return APIInterface::GetUser().IsBasic(); });
    shell.driver.Wait(0.5);
    EXPECT_FALSE(AlertPanel::Open()) << "their credits stay the same";
}

TEST(PokerPhone, ThePartnersStaffAreMembersLikeAnyOther) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.AwaitLobby();
    shell.SignIn(partnersStaff);
    shell.Enter("SorrelinDraw_3H");
    EXPECT_FALSE(PlayMode::IsTraining());
    shell.driver.Expect("TrainingBtn", Is::Alive);
}

TEST(PokerPhone, WhoIsSignedOutInAHandLeavesTheTable) {
    PokerShell shell(App::AppType::LumoraMobile);
    shell.SitDown(CasinoApp::gold);
    shell.Deal("");
    shell.service.Change("Greta", {{"password", ""}});
    shell.service.SignOut("Greta");
    shell.driver.Wait(10);
    UserAPI::PostLoginFromStoredCredentials();
    shell.driver.Until(CasinoApp::IsInLobby);
    shell.driver.Wait(2);
    shell.driver.Expect("Alert/Status", "You have been signed out. Please sign in again.");
    shell.driver.Tap("Alert/ConfirmButton");
    shell.driver.Until("PlayNow", Is::Alive);
}

TEST(PokerPhone, OnlyHomeLeavesADealtHand) {
    PokerShell shell(App::AppType::LumoraMobile);
    const auto expectHandStays = [&](std::initializer_list<const char*> buttons) {
        shell.Deal("");
        for (const char* button : buttons) {
            shell.driver.Tap(button);
            shell.driver.Until("Alert/Status", "Please finish your hand to use this feature.");
            shell.driver.Tap("Alert/ConfirmButton");
            shell.driver.Until("PlayBar/Draw", Is::Alive);
        }
        shell.PressDraw();
        shell.AwaitEnd();
    };
    shell.AwaitLobby();
    shell.Enter("PSL3510_3H");
    expectHandStays({"SignInBtn", "SignUpBtn"});
    shell.driver.Tap("SignUpBtn");
    shell.driver.Until("SignUpInterface", Is::Shown);
    shell.driver.Key("Escape");

    shell.SitDown(CasinoApp::gold);
    expectHandStays({"NextRedeemableBtn"});
    shell.Deal("");
    shell.driver.Tap("HomeBtn");
    shell.driver.Until(CasinoApp::IsInLobby);
}

TEST(PokerPhone, ANarrowGameHasPayTablesAndTrainingBesideIt) {
    PokerShell shell(App::AppType::LumoraMobile, {{"scenes/PSL3510_3H.xml", R"(
        <scene><use prefab="poker/table" game="PSL3510">
          <change path="PlayBar"><PlayScreenInterfaceBehaviour gameSize="NonWidescreen"/></change>
        </use></scene>)"}});
    shell.SitDown(CasinoApp::silver, "PSL3510_3H");
    shell.driver.Tap("SidePanels/PaytablesBtn");
    shell.driver.Tap("Entry1");
    shell.driver.Tap("Entry2");
    shell.driver.Until("CustomPaysDialog", engine::Is::Gone);
    shell.SignIn(CasinoApp::gold);
    shell.driver.Tap("SidePanels/TrainingBtn");
    shell.driver.Expect("TrainingModePanel", engine::Is::Shown);
}

TEST(PokerTablet, ANarrowGameFillsTheScreenUntilOneOfItsPanelsOpens) {
    PokerShell shell(App::AppType::Lumora, {{"scenes/PSL3510_3H.xml", R"(
        <scene><use prefab="poker/table" game="PSL3510">
          <change path="Scaler" size="1280 1018"/>
          <change path="PlayBar"><PlayScreenInterfaceBehaviour gameSize="NonWidescreen"/></change>
        </use></scene>)"}});
    engine::Driver& driver = shell.driver;
    const engine::Camera& camera = engine::TheWorld().camera;
    shell.SitDown(CasinoApp::gold, "PSL3510_3H");
    driver.Tap("FullScreenModeButton");
    driver.Wait(0.5);
    const engine::SceneObject& game = driver.Find("Scaler");
    const engine::Rect seen = game.ToWorld().Bounds({0, 58, 1280, 960});
    EXPECT_NEAR(seen.y, 0, 1);
    EXPECT_NEAR(seen.Bottom(), engine::TheWorld().screenSize.y, 1);

    driver.Tap("PlayBar/SeePays");
    EXPECT_EQ(camera.zoom, 1);
    driver.Tap("PaysDialog/CloseButton");
    EXPECT_GT(camera.zoom, 1);
    driver.Tap("FullScreenExitButton");
    driver.Wait(0.6);
    EXPECT_EQ(camera.zoom, 1);

    driver.Tap("FullScreenModeButton");
    driver.Wait(0.5);
    driver.Tap("PlayBar/SeePays");
    driver.Tap("TrainingBtn");
    driver.Until("TrainingModePanel", engine::Is::Shown);
    driver.Wait(0.5);
    EXPECT_EQ(camera.zoom, 1) << "the trainer lies outside";
    driver.Tap("TrainingBtn");

    driver.Tap("FullScreenModeButton");
    driver.Wait(0.5);
    shell.GoHome();
    EXPECT_EQ(camera.zoom, 1);
    driver.Until("SideMenuButton", engine::Is::Alive);  // gone while a game fills the screen
}

// One table or menu of each layout.
class OnATablet : public testing::TestWithParam<std::string> {};

TEST_P(OnATablet, AllIsInSightAndInReach) {
    const bool isPoker = GetParam().ends_with('H');
    PokerShell shell(isPoker ? App::AppType::Lumora : App::AppType::Kestrava);
    shell.SitDown(CasinoApp::gold, GetParam());
    shell.Look(GetParam());
    if (!isPoker) return;
    const engine::SceneObject& table = shell.driver.Find("Scaler");
    EXPECT_NEAR(shell.driver.Find("Background").Size().y, table.Size().y * table.scale.y, 10)
        << "it is drawn to match the table";
    shell.driver.Tap("MoreGames");
    shell.Look(GetParam() + "-menu");
}

INSTANTIATE_TEST_SUITE_P(, OnATablet,
                         testing::Values("KorvelleKeno", "OBClassic_ROOT", "OBClassic_10", "TamberloDraw_10H",
                                         "KellmarDraw_100H"),
                         [](const auto& scene) { return scene.param; });

TEST(KenoPhone, TrainingOutlastsAChangeOfTheNumberOfBoards) {
    PokerShell shell(App::AppType::KestravaMobile);
    engine::Driver& driver = shell.driver;
    shell.SitDown(CasinoApp::gold, "OBClassic_3");
    driver.Tap("TrainingBtn");
    driver.Tap("PlayBar/MenuButton");
    driver.Tap("Play5");
    shell.AwaitLoader();
    driver.Expect("TrainingMark", Is::Shown);
    driver.Tap("BetMax");
    driver.Tap("QuickPick");
    driver.Until("Start", Is::Alive);
    driver.Tap("Start");
    driver.Until("BetOne", Is::Alive);
    EXPECT_THAT(shell.service.Rounds("Greta"), testing::IsEmpty());
    shell.GoHome();
    EXPECT_FALSE(PlayMode::IsTraining());
}

TEST(KenoTablet, ADeveloperGetsTheTrainingPanel) {
    PokerShell shell(App::AppType::Kestrava);
    shell.service.Change("Greta", {{"dev", 1}});
    shell.SitDown(CasinoApp::gold, "ClassicKeno");
    shell.Look("rest");
    shell.driver.Tap("TrainingBtn");
    shell.driver.Expect("ExitTrainingModeButton", Is::Alive);
    shell.Look("training");
    shell.driver.Tap("LmLogoButton");
    shell.AwaitLobby();
}

}  // namespace
