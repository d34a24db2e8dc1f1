// How the shells of other builds differ from the phone's, and where games are placed on a screen.
#include <gmock/gmock.h>

#include "Table.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/messages/Messenger.h"
#include "ingame/screen/MobileGameScalingManager.h"
#include "panels/ChatWindow.h"
#include "support/SmallApp.h"
#include "webclient/Persistence.h"

using namespace casino;
using engine::Is;

namespace {

struct Panels : public engine::Living, ChatWindow, Leaderboard, BigWinPanel {
    bool canChat = false, isLeaderboardShown = false, isOutOfDate = false;
    std::vector<int> bigWins;

    Panels() {
        ChatWindow::instance = this;
        Leaderboard::instance = this;
        BigWinPanel::instance = this;
    }
    void MaximiseChat() override {}
    void MinimiseChat() override {}
    void EnableSubmitButton(bool setActive) override { canChat = setActive; }
    void SetActiveGame(Game) override { isOutOfDate = false; }
    void SetShown(bool isShown) override { isLeaderboardShown = isShown; }
    void ShowNoInternetAlert() override { isOutOfDate = true; }
    void OnBigWinAwarded(const BigWinInfo& win) override { bigWins.push_back(win.winnings); }
    bool IsCelebrating() const override { return false; }
    bool HasCapture() const override { return false; }
    void ShowLastCapture() override {}
};

class TabletShell : public testing::Test {
protected:
    TabletShell() {
        table.app.Write("scenes/ADDITIVE_KXUI.xml", R"(
            <scene><object name="GameUI" layer="101" stretch="0">
              <UIManagerState uiContainerObject="Around"/>
              <object name="Around" stretch="0" active="false">
                <KenoInGameUIManager/>
                <use prefab="ui/button" name="TrainingButton" text="Train"/>
                <object name="TrainingModePanel" at="300 0" size="200 76">
                  <use prefab="ui/button" name="ExitTrainingModeButton" text="Exit"/>
                </object>
                <object name="FinishHandPrompt" at="600 0" size="600 50"><Label/></object>
                <use prefab="ingame/gold-offer" name="TrainingModeBasicContent" text="For gold members"/>
              </object>
            </object></scene>)");
    }

    Panels panels;
    Table table{1280, 720, App::AppType::Kestrava};
    engine::Driver& driver = table.app.driver;
};

TEST_F(TabletShell, DevelopersPractiseOnCreditsOfTheirOwn) {
    table.SignIn(CasinoApp::gold);
    table.Enter();
    driver.Expect("TrainingButton", Is::Gone);
    table.GoHome();

    table.service.Change("Greta", {{"dev", 1}, {"balance", 7'000}});
    UserAPI::PostUserDetailsRequest();
    driver.Until([] { return APIInterface::GetUser().dev; });
    table.Enter();
    driver.Until("Credits/Number", "7,000");
    EXPECT_TRUE(panels.isLeaderboardShown);

    table.BeginRound();
    driver.Tap("TrainingButton");
    driver.Expect("FinishHandPrompt", "Please finish your hand to use this feature.");
    table.FinishRound();
    driver.Expect("FinishHandPrompt", Is::Gone);

    const std::string credits = driver.Text("Credits/Number");
    driver.Tap("TrainingButton");
    driver.Expect("Credits/Number", "10,000");
    EXPECT_FALSE(panels.isLeaderboardShown);
    table.PlayRound();
    driver.Tap("ExitTrainingModeButton");
    driver.Expect("TrainingModePanel", Is::Gone);
    driver.Expect("Credits/Number", credits);
    EXPECT_EQ(table.service.Rounds("Greta").size(), 1u);
}

TEST_F(TabletShell, GoingOfflineSilencesWhatNeedsTheService) {
    table.SignIn(CasinoApp::gold);
    table.Enter();
    EXPECT_TRUE(panels.canChat);
    table.service.Stop();
    driver.Until([&] { return !panels.canChat; });
    EXPECT_TRUE(panels.isOutOfDate);
    EXPECT_FALSE(AlertPanel::Open()) << "tablets say it without a dialog";
    table.service.Start();
    driver.Until([&] { return panels.canChat && !panels.isOutOfDate; });
}

TEST_F(TabletShell, RoundsAreLookedAtWhetherTheyWonOrNot) {
    table.Enter();
    bool hasWon = false, hasLost = false;
    while (!hasWon || !hasLost) {
        engine::ThePreferences().SetInt("totalHandsPlayedAnon", RoundFollowUp::MAX_ANON_HANDS - 1);
        table.PlayRound();
        EXPECT_TRUE(AlertPanel::Open());
        AlertPanel::instance->Reset();
        (keno::KenoGame::instance->IsWin() ? hasWon : hasLost) = true;
    }

    table.SignIn(CasinoApp::silver);
    driver.Until(APIInterface::IsSessionValid);
    Persistence::Session().screenTotal = 0;  // the service has not said what is big
    table.PlayRound();
    EXPECT_TRUE(panels.bigWins.empty());
    Persistence::Session().screenTotal = 3;
    int wins = 0;
    for (int round = 0; round < 20; ++round) {
        table.PlayRound();
        if (keno::KenoGame::instance->GetWinnings() >= 3) ++wins;
    }
    EXPECT_GT(wins, 0);
    EXPECT_EQ(panels.bigWins.size(), wins);
}

TEST(KenoTablet, ThePartnersStaffMayForceDraws) {
    Table table(1280, 720, App::AppType::Kestrava);
    table.SignIn({"Orla", "partner@example.com", "play-partner"});
    table.Enter();
    table.app.driver.Until("PlayBar/Pick", Is::Alive);
}

TEST(FullScreen, TheWayOutFadesAndIsOpenAtAnyMoment) {
    SmallApp app({{"scenes/Game.xml", R"(<scene><object name="Shell"><FullScreenPlay/>
                     <use prefab="ui/button" name="FullScreenModeButton" text="Fill"/>
                     <use prefab="ui/button" name="FullScreenExitButton" at="300 0" text="Exit"/></object></scene>)"}});
    std::string zooms;
    Messenger::On<MessengerMessageType::PPCameraZoomIn>().Add([&](bool) { zooms += '+'; });
    Messenger::On<MessengerMessageType::PPCameraZoomOut>().Add([&](bool) { zooms += '-'; });
    app.driver.Open("Game");
    const engine::SceneObject& exit = app.driver.Find("FullScreenExitButton");
    app.driver.Expect("FullScreenExitButton", Is::Gone);
    app.driver.Tap("FullScreenModeButton");
    app.driver.Expect("FullScreenExitButton", Is::Alive);
    app.driver.Wait(4);
    EXPECT_LT(exit.alpha, 0.5f);
    PublicMessenger::Broadcast<PublicMessengerMessageType::InGameMenuClosed>(0);
    EXPECT_EQ(exit.alpha, 1) << "after the game menu it starts again";
    app.driver.Wait(4 + 20 + 1);
    EXPECT_GT(exit.alpha, 0.5f) << "it shows itself now and then";
    app.driver.Wait(3);
    EXPECT_LT(exit.alpha, 0.5f);
    app.driver.Tap("FullScreenExitButton");
    app.driver.Wait(0.6);
    app.driver.Expect("FullScreenExitButton", Is::Gone);
    EXPECT_EQ(zooms, "++-");
    Messenger::On<MessengerMessageType::PPCameraZoomIn>().Clear();
    Messenger::On<MessengerMessageType::PPCameraZoomOut>().Clear();
}

TEST(GameScaling, AGameFillsWhatThePanelsLeave) {
    using Panels = MobileGameScalingManager::Panels;
    const auto place = [](engine::Vec2 game, Panels panels) {
        return MobileGameScalingManager::Place(game, {1600, 720}, panels);
    };
    // In the middle below the bar, or as near to it as a panel allows.
    EXPECT_EQ(place({1280, 662}, {.top = 58}), (engine::Rect{160, 58, 1280, 662}));
    EXPECT_EQ(place({1280, 662}, {.left = 200, .top = 58}), (engine::Rect{200, 58, 1280, 662}));
    EXPECT_EQ(place({2560, 1324}, {.left = 960, .top = 58}), (engine::Rect{960, 223.5f, 640, 331}));
    EXPECT_EQ(place({960, 720}, {.left = 72, .right = 250}), (engine::Rect{320, 0, 960, 720}));
    EXPECT_EQ(place({1200, 720}, {.left = 72, .right = 250}), (engine::Rect{150, 0, 1200, 720}));
}

}  // namespace
