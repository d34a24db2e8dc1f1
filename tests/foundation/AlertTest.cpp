// The app's only alert dialog, when several parts of the app want to ask something at once.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/devices/DeviceBrowser.h"
#include "engine/play/ScreenCheck.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "foundation/dialogs/AlertPanel.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/ports/Account.h"
#include "support/SmallApp.h"

using namespace casino;
using engine::Is;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class TestAccount : public engine::Living, public Account {
public:
    int refreshes = 0;
    bool isConfirmed = false;

    TestAccount() { instance = this; }
    void Refresh() override { ++refreshes; }
    bool IsEmailConfirmed() const override { return isConfirmed; }
    void LogOut(const std::function<void()>& whenGone) override { whenGone(); }
};

class AlertTest : public testing::Test {
protected:
    SmallApp app = {
        {"scenes/Table.xml", R"(<scene><object name="Bar"><use prefab="ui/button" name="Deal"/></object>
                                              <use prefab="app/alert"/></scene>)"}};
    engine::Driver& driver = app.driver;
    std::vector<std::string> heard;

    void SetUp() override { driver.Open("Table"); }

    std::function<void()> Note(const std::string& what) {
        return [this, what] { heard.push_back(what); };
    }
    void ExpectQuestion(const std::string& text) {
        driver.Frame();
        driver.Expect("Status", text);
    }
};

TEST_F(AlertTest, EachAnswerGoesToItsOwnQuestion) {
    Alerts::instance->Ask("Delete all games?", {}, Note("deleted"), Note("kept"));
    AlertPanel::OnAlertConfirmed().Add(Note("went home"));
    AlertPanel::ShowAlert("The service has gone.", false, true);
    AlertPanel::OnAlertCancelled().Add(Note("stayed"));
    AlertPanel::ShowAlertWithOverrides("Leave?", true, "Leaving", "Yes", "No", true);
    // The same notice is not shown twice.
    for (int time = 0; time < 2; ++time) AlertPanel::ShowAlert("You were idle.", false, false);

    ExpectQuestion("Delete all games?");
    driver.Tap("CancelButton");
    EXPECT_THAT(heard, ElementsAre("kept"));
    ExpectQuestion("The service has gone.");
    driver.Tap("ConfirmButton");
    EXPECT_THAT(heard, ElementsAre("kept", "went home"));
    ExpectQuestion("Leave?");
    driver.Expect("Title", "Leaving");
    // Closing the dialog with the cross is not an answer.
    driver.Tap("CloseButton");
    ExpectQuestion("You were idle.");
    driver.Expect("CancelButton", Is::Gone);
    driver.Key("Escape");
    driver.Until("Dialog", Is::Gone);
    EXPECT_TRUE(AlertPanel::Open());
    driver.Wait(0.2);
    EXPECT_FALSE(AlertPanel::Open());
    EXPECT_THAT(heard, ElementsAre("kept", "went home"));

    // An alert that is no longer true is withdrawn, and one that asks the player to wait has no buttons.
    AlertPanel::instance->ShowWait("Signing out...");
    for (int time = 0; time < 2; ++time) AlertPanel::instance->Ask("Offline", {}, Note("left"), Note("left"));
    ExpectQuestion("Signing out...");
    driver.Expect("ConfirmButton", Is::Gone);
    driver.Expect("CancelButton", Is::Gone);
    AlertPanel::instance->Withdraw("Signing out...");
    ExpectQuestion("Offline");
    AlertPanel::instance->Withdraw("Offline");
    driver.Until("Dialog", Is::Gone);
    EXPECT_THAT(heard, ElementsAre("kept", "went home"));

    // An answer can lead to another question. A game that opens clears all alerts without `outlastsGame`.
    Alerts::instance->Ask("Again?", {}, [] { AlertPanel::ShowAlert("Again.", false, false); });
    driver.Tap("ConfirmButton");
    ExpectQuestion("Again.");
    Alerts::instance->Ask("You have been signed out.", {.outlastsGame = true}, Note("left the table"));
    AlertPanel::instance->Reset();
    ExpectQuestion("You have been signed out.");
    driver.Tap("ConfirmButton");
    EXPECT_EQ(heard.back(), "left the table");
    driver.Until("Dialog", Is::Gone);

    Alerts::instance->Ask("Delete all games?", {}, Note("deleted"), Note("kept"));
    driver.Key("Escape");
    driver.Until("Dialog", Is::Gone);
    EXPECT_EQ(heard.back(), "kept") << "Escape gives the more harmless answer";
}

TEST_F(AlertTest, ASecondPressThatWasMeantForOneQuestionDoesNotAnswerTheNext) {
    const auto ask = [this] {
        Alerts::instance->Ask("Sign out?", {.showCancel = false}, [this] {
            Alerts::instance->Ask("Lose your points?", {}, Note("lost"), Note("kept"));
        });
        driver.Wait(0.5);
    };
    ask();
    for (const char* key : {"Tab", "Return", "Return"}) driver.Key(key);
    ExpectQuestion("Lose your points?");
    EXPECT_THAT(heard, IsEmpty());
    driver.Wait(0.5);
    driver.Key("Return");
    driver.Until("Dialog", Is::Gone);
    EXPECT_THAT(heard, ElementsAre("lost"));

    // The one button gives way to two.
    for (const float side : {-40.0f, 40.0f}) {
        ask();
        const engine::SceneObject& button = driver.Find("ConfirmButton");
        const engine::Vec2 place = button.ToWorld().Apply(button.Size() / 2) + engine::Vec2{side, 0};
        for (int time = 0; time < 2; ++time) driver.TapAt(place);
        ExpectQuestion("Lose your points?");
        driver.Tap("CancelButton");
        driver.Until("Dialog", Is::Gone);
    }
    EXPECT_THAT(heard, ElementsAre("lost", "kept", "kept"));
}

TEST_F(AlertTest, AReturnForAnAlertThatClosesByItselfPlacesNoBet) {
    driver.Get<engine::Button>("Deal").OnClick.Add(Note("bet"));
    for (const bool isPressedBefore : {false, true}) {
        driver.Key("Tab");
        Alerts::instance->ShowAlert("Offline", false);
        if (isPressedBefore) driver.Key("Return");
        AlertPanel::instance->Withdraw("Offline");
        driver.Frame();
        driver.Key("Return");
        EXPECT_THAT(heard, IsEmpty());
    }
    driver.Key("Tab");
    driver.Key("Return");
    EXPECT_THAT(heard, ElementsAre("bet"));
}

TEST_F(AlertTest, AGameWaitsForAsLongAsItsQuestionsAreOpen) {
    AlertPanel::OnPauseGame.Add([this](bool isPaused) { heard.push_back(isPaused ? "paused" : "goes on"); });
    AlertPanel::ShowAlert("Not about the game.", false, false);
    driver.Tap("ConfirmButton");
    EXPECT_THAT(heard, IsEmpty());
    AlertPanel::ShowAlert("One.", true, false);
    AlertPanel::ShowAlert("Two.", true, false);
    driver.Tap("ConfirmButton");
    EXPECT_THAT(heard, ElementsAre("paused"));
    driver.Tap("ConfirmButton");
    EXPECT_THAT(heard, ElementsAre("paused", "goes on"));
    AlertPanel::OnPauseGame.Clear();
}

TEST_F(AlertTest, AnOldAppStaysLockedUntilItMayGoOn) {
    std::string opened;
    const auto browser = std::exchange(engine::DeviceBrowser::show, [&](const std::string& address) {
        opened = address;
        return true;
    });
    Alerts::instance->ShowAlert("Welcome.", false);
    Alerts::instance->OpenUpdateAppVersionAlert("Too old.", "https://store.example/app", true);
    ExpectQuestion("Too old.");
    driver.Tap("'Go to Google Play Store'");
    driver.Key("Escape");
    ExpectQuestion("Too old.");
    EXPECT_EQ(opened, "https://store.example/app");

    // What a server sends could be anything.
    Alerts::instance->OpenUpdateAppVersionAlert("Too old!", "file:///bin/sh", true);
    driver.Tap("ConfirmButton");
    EXPECT_EQ(opened, "https://store.example/app");

    // A game that opens clears the dialog of everything else.
    Alerts::instance->ShowAlert("Hello.", false);
    AlertPanel::instance->Reset();
    driver.Wait(1);
    driver.Expect("Dialog", Is::Shown);
    ExpectQuestion("Too old!");

    Alerts::instance->OpenUpdateAppVersionAlert("Too old!", "https://store.example/app", false);
    ExpectQuestion("Too old!");
    driver.Tap("ConfirmButton");
    driver.Until("Dialog", Is::Gone);
    engine::DeviceBrowser::show = browser;
}

TEST_F(AlertTest, ADeviceThatWillNotDoLeavesNothingToPress) {
    const auto expectDeadEnd = [&](const std::string& text) {
        ExpectQuestion(text);
        driver.Key("Escape");
        driver.Wait(1);
        driver.Expect("Dialog", Is::Shown);
        for (const char* button : {"ConfirmButton", "CancelButton"}) driver.Expect(button, Is::Gone);
    };
    Alerts::instance->ShowAlert("Not for this device.", true);
    AlertPanel::instance->HideAllButtons();
    expectDeadEnd("Not for this device.");

    AlertPanel::instance->ForceLockApp("Too little memory.");
    Alerts::instance->ShowAlert("Welcome.", false);
    AlertPanel::instance->Reset();
    expectDeadEnd("Too little memory.");
}

TEST_F(AlertTest, NoLetterIsCutOff) {
    Alerts::instance->ShowAlert("Enjoy playing", false);
    driver.Wait(0.5);
    EXPECT_THAT(engine::CheckScreen(driver), IsEmpty());
}

TEST_F(AlertTest, NoTextPushesTheButtonsOffTheScreen) {
    std::string words;
    while (words.size() < 2000) words += "more words ";
    for (const std::string& text :
         {words, std::string(2000, '\n'), std::string("<size=400>Large</size> letters")}) {
        Alerts::instance->ShowAlert(text, false);
        driver.Frame();
        EXPECT_EQ(driver.Get<engine::ScrollView>("StatusView").MaxOffset() > 0, text.size() > 100);
        driver.Tap("ConfirmButton");
        driver.Until("Dialog", Is::Gone);
    }
}

TEST_F(AlertTest, AnAddressIsConfirmedOrAskedForAgain) {
    TestAccount account;
    int confirmed = 0;
    AlertPanel::instance->OnEmailConfirmed.Add([&] { ++confirmed; });
    const std::string prompt =
        "An email has been sent to a@b.com. Please click the confirmation link contained in that email "
        "to confirm your account and begin playing.";

    Alerts::instance->OpenEmailConfirmation("a@b.com");
    Alerts::instance->OpenEmailConfirmation("a@b.com");
    ExpectQuestion(prompt);
    driver.Tap("ConfirmButton");
    ExpectQuestion("Verifying email confirmation...");
    driver.Expect("ConfirmButton", Is::Gone);
    EXPECT_EQ(account.refreshes, 0) << "the answer could come before the player has read the text";
    driver.Wait(1.1);
    EXPECT_EQ(account.refreshes, 1);

    // Not yet: the client asks again.
    Account::onRefreshed.Raise();
    Alerts::instance->OpenEmailConfirmation("a@b.com");
    ExpectQuestion(prompt);
    driver.Tap("ConfirmButton");
    account.isConfirmed = true;
    Account::onRefreshed.Raise();
    driver.Until("Dialog", Is::Gone);
    EXPECT_EQ(confirmed, 1);

    // Meanwhile the player reads another alert, which stays.
    Alerts::instance->ShowAlert("Welcome.", false);
    Alerts::instance->OpenEmailConfirmation("a@b.com");
    Account::onRefreshed.Raise();
    ExpectQuestion("Welcome.");
    driver.Tap("ConfirmButton");
    driver.Until("Dialog", Is::Gone);

    // A service that never answers does not lock the player out.
    AlertPanel::instance->WaitForEmailConfirmation();
    driver.Wait(20);
    driver.Expect("Dialog", Is::Gone);
}

TEST(UIManagerStateTest, KnowsGamesByTheirScenes) {
    const SmallApp app;
    const std::pair<const char*, bool> scenes[] = {{"ClassicKeno", true},     {"FaldornKeno_2", true},
                                                   {"OBFaldorn_ROOT", false}, {"MobileMotherKeno", false},
                                                   {"Classic", false},        {"", false}};
    for (const auto& [scene, isGame] : scenes) EXPECT_EQ(UIManagerState::IsGameScene(scene), isGame) << scene;
    EXPECT_TRUE(UIManagerState::IsRootScene("OBFaldorn_ROOT"));
}

}  // namespace
