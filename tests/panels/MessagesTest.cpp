// What players write to the operator: requests for help and reviews, all the way to the team chat.
#include <sqlite3.h>

#include "MenuApp.h"
#include "engine/Log.h"
#include "engine/devices/DeviceLife.h"
#include "engine/ui/TextField.h"
#include "foundation/Settings.h"
#include "panels/dialogs/ReviewInterface.h"
#include "panels/dialogs/SupportInterface.h"
#include "services/startup/VersionText.h"
#include "services/support/SupportManager.h"
#include "webclient/APIInterface.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

using namespace casino;
using engine::Is;
using testing::ElementsAre;
using testing::StartsWith;

namespace {

class MessagesTest : public testing::Test {
protected:
    static constexpr const char* notSent = "Your message could not be sent. Please try again.";

    MenuApp app;
    engine::Driver& driver = app.driver;

    int MessagesAtService() const {
        sqlite3* database = nullptr;
        sqlite3_open((app.service.Data() / "service.db").c_str(), &database);
        int count = 0;
        const auto countRow = [](void* sum, int, char**, char**) {
            ++*static_cast<int*>(sum);
            return 0;
        };
        sqlite3_exec(database, "SELECT 1 FROM messages", countRow, &count, nullptr);
        sqlite3_close(database);
        return count;
    }
    static std::string Sender() { return fmt::format("Greta (LMID: {})", APIInterface::GetUser().lmid); }
};

TEST_F(MessagesTest, ARequestForHelpKeepsItsTextUntilItHasArrived) {
    app.SignIn(CasinoApp::gold);
    app.Choose("ContactButton");
    driver.Expect("Support/SubmitButton", Is::Dead);
    driver.Tap("CategoryDropdown");
    driver.Tap("'Credits and scores'");
    driver.Tap("MessageInputField");
    driver.Type("Tom &");
    driver.Key("Return");
    driver.Type("<!channel>");
    driver.Expect("Support/Counter", "16/1000");
    app.service.AnswerStatus(500, {.path = "/hooks/", .next = 1});
    driver.Tap("Support/SubmitButton");
    driver.Key("Escape");  // closes nothing while the message is on its way
    driver.Until("Support/Status", notSent);
    app.Look("support-failed");

    driver.Tap("Support/CancelButton");
    app.Choose("ContactButton");
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Dialog", Is::Gone);
    driver.Tap("Alert/ConfirmButton");
    EXPECT_THAT(
        app.PostsTo("support"),
        ElementsAre(ElementsAre(Sender() + " left the following support message via *Kestrava Mobile*:",
                                StartsWith("*Credits and scores:* Tom &amp;\n&lt;!channel&gt;\n\n " +
                                           VersionText::Short() + "\n Platform: "))));
    EXPECT_EQ(MessagesAtService(), 1);
    app.Choose("ContactButton");
    driver.Expect("Support/Counter", "0/1000");
}

TEST_F(MessagesTest, AHalfWrittenRequestOutlastsTheTableButNotItsWriter) {
    const auto write = [&] {
        app.Choose("ContactButton");
        driver.Tap("MessageInputField");
        driver.Type("Hello");
        driver.Expect("Support/GuestHint", APIInterface::IsUserLoggedIn() ? Is::Gone : Is::Shown);
    };
    const auto expectLetters = [&](const char* count) {
        app.Choose("ContactButton");
        driver.Expect("Support/Counter", count);
        driver.Tap("Support/CancelButton");
    };
    for (const bool isNextAGuest : {true, false}) {
        write();
        SupportInterface::instance->Close();  // as a change of scene does
        app.SignIn(CasinoApp::basic);
        if (isNextAGuest) UserAPI::LogOut();
        expectLetters("0/1000");
    }

    app.Enter("ClassicKeno");
    write();
    app.service.Stop();
    driver.Until("Alert/ConfirmButton", Is::Alive);
    driver.Wait(1);
    driver.Tap("Alert/ConfirmButton");
    app.AwaitLobby();
    app.service.Start();
    driver.Until(Connection::IsConnected, "the service");
    expectLetters("5/1000");
    expectLetters("0/1000");

    UserAPI::LogOut();
    write();
    SupportInterface::instance->Close();
    UserAPI::PostLoginFromStoredCredentials();  // as on every return to the app
    driver.Until(APIInterface::HasAccount, "the guest's record");
    expectLetters("5/1000");
}

TEST_F(MessagesTest, ARequestWhoseAnswerIsLostReachesTheTeamOnce) {
    app.SignIn(CasinoApp::gold);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    app.service.HangUp({.path = "support/", .next = 1});
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Status", notSent);
    app.service.HangUp({.path = "/hooks/", .next = 1});
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Dialog", Is::Gone);
    driver.Tap("Alert/ConfirmButton");
    EXPECT_EQ(app.PostsTo("support").size(), 1u);
    EXPECT_EQ(MessagesAtService(), 1);

    UserAPI::LogOut();
    app.SignIn(CasinoApp::silver);
    for (const char* text : {"Hello", "One thing more"}) {
        app.Choose("ContactButton");
        driver.Tap("MessageInputField");
        driver.Type(text);
        driver.Tap("Support/SubmitButton");
        driver.Until("Support/Dialog", Is::Gone);
        driver.Tap("Alert/ConfirmButton");
    }
    EXPECT_EQ(MessagesAtService(), 3) << "the same words from somebody else, and then others";
}

TEST_F(MessagesTest, AServiceMayTakeARequestInAnyWords) {
    app.service.AnswerInstead("Thank you!", {.path = "support/"});
    app.service.HangUp({.path = "/hooks/", .next = 1});
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Dialog", Is::Gone);
    driver.Tap("Alert/ConfirmButton");
    EXPECT_EQ(app.PostsTo("support").size(), 1u);
}

TEST_F(MessagesTest, ASiteUnderMaintenanceTakesNoRequest) {
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    app.service.AnswerInstead("We are back soon.", {}, false);
    ASSERT_TRUE(Connection::IsConnected()) << "the app has not noticed yet";
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Status", notSent);

    app.service.Behave();
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Dialog", Is::Gone);
    driver.Tap("Alert/ConfirmButton");
    EXPECT_EQ(MessagesAtService(), 1);
}

TEST_F(MessagesTest, ARequestThatFailsAfterItsPlayerHasLeftIsNotForTheNextOne) {
    app.SignIn(CasinoApp::gold);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    app.service.BeSlow(std::chrono::seconds(20), {.path = "support/", .next = 1});
    driver.Tap("Support/SubmitButton");
    UserAPI::LogOut();
    driver.Until("Support/Status", notSent);
    driver.Tap("Support/CancelButton");
    app.SignIn(CasinoApp::silver);
    app.Choose("ContactButton");
    driver.Expect("Support/Counter", "0/1000");
}

TEST_F(MessagesTest, TheAnswerToARequestLeavesTheNextPlayersAlone) {
    app.SignIn(CasinoApp::gold);
    const std::string sender = Sender();
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    app.service.BeSlow(std::chrono::seconds(4), {.path = "support/", .next = 1});
    driver.Tap("Support/SubmitButton");
    UserAPI::LogOut();
    SupportInterface::instance->Close();  // as a change of scene does
    app.SignIn(CasinoApp::silver);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Good morning");
    ASSERT_TRUE(app.PostsTo("support").empty());
    driver.Until([&] { return !app.PostsTo("support").empty(); });
    driver.Wait(1);
    driver.Expect("Support/Counter", "12/1000");
    EXPECT_THAT(app.PostsTo("support"), ElementsAre(ElementsAre(StartsWith(sender), testing::_)));
}

TEST_F(MessagesTest, ARequestThatOnlyTheTeamGetsNeedsItsAnswer) {
    app.SignIn(CasinoApp::developer);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    app.service.HangUp({.path = "/hooks/", .next = 1});
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Status", notSent);
}

TEST_F(MessagesTest, ALongTextWrapsScrollsAndEndsAtItsLimit) {
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    std::string text(70, 'W');
    while (text.size() < 1100) text += " The bonus did not pay.";
    driver.Type(text);
    driver.Expect("Support/Counter", "1000/1000");
    app.Look("support-long");
    const auto& field = driver.Get<engine::TextField>("MessageInputField");
    driver.Key("Backspace");
    driver.Key("Up");
    driver.Type("#");
    EXPECT_THAT(field.Text().find('#'), testing::AllOf(testing::Gt(920u), testing::Lt(970u)));
    // Having left the field and come back with the Tab key, the player writes on.
    for (const char* key : {"Tab", "Shift+Tab", "Backspace", "Return"}) driver.Key(key);
    EXPECT_THAT(field.Text(), testing::AllOf(testing::SizeIs(1000), testing::EndsWith("The bon\n")));
}

TEST_F(MessagesTest, FewerThanFiveStarsLeadToThePlayersOwnWords) {
    app.SignIn(CasinoApp::gold);
    app.Choose("ReviewButton");
    driver.Expect("OptionAButton", Is::Dead);
    driver.Tap("Rate3");
    app.Look("review-stars");
    driver.Tap("OptionAButton");
    driver.Type("Never mind");
    driver.Tap("OptionBButton");
    driver.Expect("OptionAButton", "Next");
    driver.Tap("OptionBButton");
    EXPECT_FALSE(ReviewInterface::instance->HasPromptedForReview());

    app.Choose("ReviewButton");
    driver.Tap("Rate3");
    driver.DoubleTap("OptionAButton");  // the second one does not submit
    driver.Type("More keno");
    app.service.DropReplies({.path = "/hooks/", .next = 1}, false);
    driver.Tap("OptionAButton");
    driver.Until("Review/Status", notSent);
    app.Look("review-failed");
    const int points = app.service.Account("Greta")["points"];
    driver.Tap("OptionAButton");
    driver.Until("Review/Dialog", Is::Gone);
    EXPECT_THAT(
        app.PostsTo("review"),
        ElementsAre(ElementsAre(Sender() + " left the following feedback for *Kestrava Mobile* (Android) - " +
                                    VersionText::Short() + ":",
                                ":lmstara::lmstara::lmstara::lmstarb::lmstarb: - More keno")));
    EXPECT_TRUE(ReviewInterface::instance->HasPromptedForReview());

    // The club rewards it, once.
    driver.Wait(2);
    EXPECT_GT(app.service.Account("Greta")["points"], points);
    app.Restart();
    app.OpenMenu();
    driver.Expect("Drawer/ReviewButton", Is::Gone);
}

TEST_F(MessagesTest, FiveStarsAreSentWhenThePlayerIsBackFromTheStore) {
    int stars = 0;
    ReviewInterface::instance->Show([&](int given, const std::string&) { stars = given; });
    driver.Tap("Rate5");
    driver.Expect("OptionAButton", "Submit");
    driver.Tap("OptionAButton");
    app.Look("review-store");
    EXPECT_THAT(app.pages, ElementsAre(Settings::current.storeListings.at("KestravaMobile")));
    EXPECT_TRUE(app.PostsTo("review").empty());
    engine::DeviceLife::OnResume.Raise();
    driver.Until("Review/Dialog", Is::Gone);
    EXPECT_EQ(stars, 5);
    EXPECT_THAT(app.PostsTo("review"),
                ElementsAre(ElementsAre(testing::_, ":lmstara::lmstara::lmstara::lmstara::lmstara:")));
}

TEST_F(MessagesTest, AReviewWithoutAnIdOrANameIsAnonymous) {
    SupportManager::SubmitReview("Greta", 0, "App", 1, "", {});
    SupportManager::SubmitReview(" ", 7, "App", 1, "", {});
    driver.Wait(0.1);
    const std::vector<std::string> post{
        "An anonymous user left the following feedback for *App* (Android) - " + VersionText::Short() + "::",
        ":lmstara::lmstarb::lmstarb::lmstarb::lmstarb:"};
    EXPECT_THAT(app.PostsTo("review"), ElementsAre(post, post));
}

TEST_F(MessagesTest, OnlyAKnownHookTakesAPostAndTheLogNamesNone) {
    const auto post = [&] {
        std::optional<bool> isTaken;
        SupportManager::SubmitGameData("Dev", "7 of 7",
                                       [&](bool isSo, const std::string&) { isTaken = isSo; });
        driver.Until([&] { return isTaken.has_value(); });
        return *isTaken;
    };
    EXPECT_TRUE(post());
    for (const char* hook : {"A/B/guess", ""}) {
        Settings::current.webhooks["testData"] = hook;
        EXPECT_FALSE(post());
    }
    EXPECT_FALSE(engine::log::Contains("A/B/guess")) << "whoever knows a hook can write to the team";
    EXPECT_THAT(app.PostsTo("testData"), ElementsAre(ElementsAre("Dev sent some test data", "7 of 7")));

    Settings::current.webhookHost.clear();
    app.SignIn(CasinoApp::developer);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Status", "Sending messages is not available in this app.");
}

TEST_F(MessagesTest, WithoutATeamChatTheServiceHearsTheMember) {
    Settings::current.webhookHost.clear();
    app.SignIn(CasinoApp::basic);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    app.service.AnswerStatus(500, {.path = "support/", .next = 1});
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Status", notSent);
    driver.Tap("Support/SubmitButton");
    driver.Until("Support/Dialog", Is::Gone);
    driver.Tap("Alert/ConfirmButton");
    EXPECT_EQ(MessagesAtService(), 1);

    app.Choose("ReviewButton");
    for (const char* button : {"Rate4", "OptionAButton", "OptionAButton"}) driver.Tap(button);
    driver.Until("Reward/ReasonText", "for submitting your review.");
}

}  // namespace
