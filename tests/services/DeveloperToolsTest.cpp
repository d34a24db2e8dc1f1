#include <csignal>

#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceCrashes.h"
#include "engine/devices/DeviceNotifications.h"
#include "engine/draw/ImageFile.h"
#include "engine/draw/Window.h"
#include "engine/scene/SceneReader.h"
#include "engine/ui/TextField.h"
#include "foundation/LocalTime.h"
#include "foundation/Settings.h"
#include "foundation/ports/DeveloperPanel.h"
#include "ingame/leaders/LeaderboardGaffer.h"
#include "ingame/leaders/LeaderboardManager.h"
#include "panels/MenuApp.h"
#include "panels/tickets/TicketInterface.h"
#include "services/adverts/AdManager.h"
#include "services/startup/VersionText.h"
#include "services/support/UserGameData.h"
#include "services/tickets/TicketManager.h"
#include "support/BytesOf.h"
#include "support/GamePlayer.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"

namespace {

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;
using testing::HasSubstr;
using testing::Not;

class DeveloperApp : public MenuApp {
public:
    explicit DeveloperApp(const Options& options = {}) : MenuApp(options) { SignIn(developer); }

    void OpenTesting() {
        DeveloperPanel::instance->Show();
        driver.Wait(0.4);
    }
    void Fill(const std::string& field, const std::string& text) {
        driver.Tap(field);
        driver.Key("Ctrl+a");
        driver.Type(text);
    }
    void Press(std::initializer_list<const char*> buttons) {
        for (const char* button : buttons) driver.Tap(button);
        driver.Wait(0.4);
    }

    void SignInToTracker(const std::string& password = "file-tickets") {
        Fill("UsernameInput", "devi");
        Fill("PasswordInput", password);
        Press({"Ticket/ContinueButton"});
    }
    void Describe(const std::string& summary) {
        Fill("SummaryInput", summary);
        Fill("DescriptionInput", "1 < 2 & <b>so</b> on");
    }
    std::filesystem::path Tickets() const { return service.Data() / "tickets"; }
    // Listed by the beginnings of their names.
    std::map<std::string, std::string> AttachmentsOf(const std::string& ticket) const {
        std::map<std::string, std::string> files;
        std::error_code withoutAny;
        for (const auto& entry :
             std::filesystem::directory_iterator(Tickets() / ticket / "attachments", withoutAny)) {
            const std::string name = entry.path().filename();
            files[name.substr(0, name.rfind('_'))] = BytesOf(entry);
        }
        return files;
    }
};

TEST(TestingPanel, SetsThePaceOfAdvertsAndReviewsForDevelopersOnly) {
    DeveloperApp app({.app = App::AppType::Kestrava});
    app.Choose("TestingPanelBtn");
    app.Look("testing-lobby");
    for (const char* button : {"FakeBigHitBtn", "ShowBigHitBtn", "PostGameDataBtn"})
        app.driver.Expect(button, Is::Dead);
    app.driver.Expect("PaytableTestingBtn", Is::Gone);

    app.Fill("AdRewardedPromptInput", "2");
    app.Fill("TimedAdMinMinutes", "0");
    app.Fill("ReviewPromptInput", "x3");
    app.Press({"AdSettingsBtn", "TimedAdBtn", "ReviewPromptToggle", "ReviewPromptBtn"});
    app.driver.Expect("AdRewardedPromptInput", "Rewarded Prompt: 2");
    EXPECT_TRUE(AdManager::Pacing().useTestingInterstitialValues);
    EXPECT_EQ(AdManager::Pacing().InterstitialTimeDelay, 30s);
    EXPECT_TRUE(Persistence::ForThisRun().reviewPromptEnabled);
    EXPECT_EQ(Persistence::ForThisRun().reviewPromptFrequency, 3);

    UserAPI::LogOut();
    app.SignIn(CasinoApp::gold);
    app.OpenTesting();
    EXPECT_EQ(engine::TheWorld().Find("DeveloperPanels"), nullptr);
}

TEST(TestingPanel, LeadsToTheSiteTheNotificationAndTheUpdate) {
    DeveloperApp app({.app = App::AppType::LumoraMobile});
    app.OpenTesting();
    for (const char* button : {"UploadedBigHitsBtn", "LmDevToolsBtn", "BasicExpireBtn"}) {
        app.Press({button, "Alert/ConfirmButton"});
        EXPECT_EQ(RunningService::Fetch(app.pages.back()).status, 200) << button;
    }
    EXPECT_EQ(app.service.Account("Devi")["level"], "b");
    EXPECT_EQ(app.service.Account("Devi")["noads"], 0) << "so that adverts can be tried";
    app.service.Change("Devi", {{"dev", 0}});
    EXPECT_EQ(RunningService::Fetch(app.pages.back()).status, 403);

    app.Press({"ScheduleNotificationButton"});
    app.Look("testing-notification");
    app.Press({"Alert/CancelButton"});
    const auto& device = app.driver.Get<engine::DeviceNotifications>("Notifications");
    EXPECT_EQ(device.Scheduled().size(), 0u);
    app.Press({"ScheduleNotificationButton", "Alert/ConfirmButton"});
    EXPECT_EQ(device.Scheduled().size(), 1u);

    app.OpenTesting();
    app.Press({"UpdateAppPromptBtn"});
    EXPECT_THAT(app.driver.Text("Alert/Dialog"),
                HasSubstr(fmt::format("Current version is {:g}.", App::CurrentAppVersion())));
    app.Press({"Alert/ConfirmButton"});
    app.OpenTesting();
    app.Press({"UpdateAppPromptForceLockBtn", "Alert/ConfirmButton"});
    EXPECT_EQ(app.pages.back(), Settings::current.storeListings.at("LumoraMobile"));
    app.driver.Expect("Alert/Dialog", Is::Shown);
    app.Look("testing-locked");
}

TEST(TestingPanel, AtAPokerTablePostsTheRoundAndShowsPayTablesAndBigHits) {
    DeveloperApp app({.app = App::AppType::LumoraMobile, .bigWins = true});
    app.Enter("SorrelinDraw_3H");
    const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(); });
    player->Prepare({});
    const int before = player->Credits();
    const GamePlayer::Round round = player->PlayRound();

    app.OpenTesting();
    app.driver.Expect("ShowBigHitBtn", Is::Dead);
    app.Press({"PostGameDataBtn"});
    app.Look("testing-poker");
    const std::vector<std::string> post = app.PostsTo("testData").at(0);
    EXPECT_EQ(post[0], "Devi sent some test data");
    EXPECT_THAT(
        post[1],
        testing::MatchesRegex(fmt::format(
            "App: LumoraMobile \nLMID: [0-9]+ \nMembership: g \nGame: Sorrelin.* \nGame ID: 200 \n"
            "Paytable Family: F.* \nTracking Mode: True \nStart Credits: {} \nEnd Credits: {} \n"
            "Total Bet: 3 \nWin: {} \nDealt Cards: [0-9,]{{9,}} \nHeld Cards: ((True|False),?){{5}} \n"
            "Drawn Cards: [0-9,]{{9,}}",
            before, player->Credits(), round.win)));

    app.Press({"PaytableTestingBtn"});
    app.Look("testing-paytables");
    app.Press({"ViewerDialog/CloseButton"});
    for (const char* button : {"FakeBigHitBtn", "ShowBigHitBtn"}) {
        app.OpenTesting();
        app.Press({button});
        app.driver.Until("BigHitPanel/CancelButton", Is::Alive);
        app.Look("testing-big-hit");
        app.Press({"BigHitPanel/CancelButton"});
    }
    EXPECT_THAT(RunningService::Fetch(app.service.Address() + "lm_api/site/bighit/?lm_app=lmmobile").body,
                Not(HasSubstr("Devi")))
        << "a fake win is no news";
}

TEST(TestingPanel, PostsAlsoWhatIsWonAfterTheCounting) {
    DeveloperApp app({.app = App::AppType::LumoraMobile});
    app.Enter("Tolvane_3H");
    const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(0.1); });
    player->Prepare({.bet = GamePlayer::Stake::max});
    player->ForceFeature();
    const GamePlayer::Round round = player->PlayRound();
    EXPECT_THAT(UserGameData::GetData(), HasSubstr(fmt::format("End Credits: {} \nTotal Bet: {} \nWin: {} \n",
                                                               player->Credits(), round.bet, round.win)));
}

TEST(BugTickets, ArriveWithTheScreenBehindThePanelAndALogWithoutSecrets) {
    DeveloperApp app;
    engine::Driver& driver = app.driver;
    engine::log::Info("Careless: {0} {0} play-dev file-tickets", Persistence::Login().token);
    app.OpenTesting();
    app.Press({"TicketButton"});
    driver.Expect("Ticket/ContinueButton", Is::Dead);
    app.SignInToTracker("wrong");
    driver.Expect("Ticket/WarningText", "The name or the password is wrong.");
    app.Look("ticket-sign-in");
    app.SignInToTracker();

    driver.Expect("Ticket/ContinueButton", Is::Dead);
    app.Describe("Ä ball is lost");
    app.Press({"AssigneeDropdown"});
    driver.Tap("\"Tomas U.\"");
    app.Look("ticket-details");
    app.Press({"Ticket/ContinueButton", "DeviceLogCaptureButton", "ScreenshotCaptureButton"});
    app.Look("ticket-attachments");
    app.Press({"Ticket/ContinueButton"});
    driver.Expect("AttachmentsText", "Device Log & Screenshot.");
    driver.Expect("MilestoneText", "None.");
    app.Look("ticket-review");
    app.Press({"Ticket/ContinueButton"});
    EXPECT_THAT(driver.Text("Task5"), HasSubstr("Complete"));
    app.Look("ticket-sent");

    EXPECT_EQ(nlohmann::json::parse(std::ifstream(app.Tickets() / "1/ticket.json")),
              nlohmann::json::parse(R"({
        "id": 1, "assignee_id": 12, "milestone_id": 0, "priority": "3",
        "summary": "Ä ball is lost", "description": "1 < 2 & <b>so</b> on"})"));
    auto files = app.AttachmentsOf("1");
    EXPECT_THAT(files["Console_Log"],
                testing::ContainsRegex(R"(\[Log\]\[..:..:..\] Careless: \*\*\* \*\*\* \*\*\* \*\*\*)"));
    EXPECT_THAT(files["Console_Log"], testing::EndsWith(VersionText::Label() + ", LMID 5\n"));
    const engine::Bitmap shot = engine::DecodePixels(std::as_bytes(std::span(files["Screeenshot"])));
    ASSERT_EQ(shot.Area(), engine::TheWindow().Pixels().Area());
    app.Press({"Ticket/DiscardButton"});
    engine::TheEngine().Draw();
    EXPECT_EQ(shot.At(300, 40), engine::TheWindow().Pixels().At(300, 40)) << "where the panel's header was";
}

TEST(BugTickets, AFailedStepEndsTheTicketAndLeavesNothingForTheNext) {
    DeveloperApp app;
    const std::string project = "/tracker/api/v1/projects/30298/";
    app.service.AnswerStatus(403, {.path = project + "people"});
    app.OpenTesting();
    app.Press({"TicketButton"});
    app.SignInToTracker();
    const auto file = [&](bool withLog) {
        app.Describe("Again");
        app.Press({"Ticket/ContinueButton"});
        if (withLog) app.Press({"DeviceLogCaptureButton"});
        app.Press({"Ticket/ContinueButton", "Ticket/ContinueButton"});
        const std::string page = app.driver.Text("PageSubmit") + app.driver.Text("Ticket/WarningText");
        app.Press({"Ticket/DiscardButton"});
        app.OpenTesting();
        app.Press({"TicketButton"});
        app.service.Behave();
        return page;
    };

    app.service.AnswerInstead("<upload/>", {.path = project + "messages/"});
    EXPECT_THAT(file(true), AllOf(HasSubstr("Failed"), Not(HasSubstr("Submitting"))));
    EXPECT_FALSE(exists(app.Tickets() / "1"));
    app.service.AnswerInstead("[]", {.path = project + "tickets.json"});
    EXPECT_THAT(file(true), AllOf(HasSubstr("could not be found"), Not(HasSubstr("Linking"))));
    EXPECT_THAT(file(false), AllOf(Not(HasSubstr("Failed")), Not(HasSubstr("ticket ID"))));
    EXPECT_TRUE(exists(app.Tickets() / "2"));
    EXPECT_THAT(app.AttachmentsOf("2"), testing::IsEmpty());

    // As a power cut may have left it.
    std::ofstream(app.Tickets() / "2/ticket.json").close();
    EXPECT_THAT(file(true), AllOf(Not(HasSubstr("Failed")), HasSubstr("Linking")));
    EXPECT_EQ(app.AttachmentsOf("3").size(), 1u);

    Settings::current.bugTracker.clear();
    EXPECT_THAT(file(false), HasSubstr("not available"));
}

TEST(BugTickets, StayUntilTheTesterClosesThem) {
    DeveloperApp app;
    const auto openTicket = [&] {
        app.OpenTesting();
        app.Press({"TicketButton"});
    };
    app.Enter("ClassicKeno");
    openTicket();
    app.SignInToTracker();
    app.Describe("Lost");
    app.GoHome();
    openTicket();
    app.driver.Expect("SummaryInput", "Lost");

    app.Press({"Ticket/ContinueButton", "Ticket/ContinueButton"});
    app.service.BeSlow(1s, {.path = "/tracker/"});
    app.driver.Tap("Ticket/ContinueButton");
    BugTracker::TicketInterface::instance->Close();  // as a change of scene does
    app.service.Stop();
    app.driver.Wait(2);
    openTicket();
    app.driver.Expect("Ticket/WarningText", "The bug tracker cannot be reached.");
    app.Press({"Ticket/DiscardButton"});
    openTicket();
    app.driver.Expect("PageDetails", Is::Shown);
}

TEST(BugTickets, LongTextsKeepToTheirPlacesOnATablet) {
    DeveloperApp app({.app = App::AppType::Lumora});
    std::string lines;
    while (lines.size() < 300) lines += "<p>Down</p>\n";
    app.service.AnswerInstead(nlohmann::json::array({{{"id", 1}, {"title", std::string(200, 'W')}}}).dump(),
                              {.path = "/tracker/api/v1/projects/30298/milestones"});
    app.OpenTesting();
    app.Press({"TicketButton"});
    BugTracker::TicketManager::OnUserDone.Raise(false, lines);
    app.Look("ticket-long-refusal");
    app.SignInToTracker();
    app.driver.Get<engine::TextField>("DescriptionInput").SetText(lines);
    app.Press({"MilestoneDropdown"});
    app.driver.Tap(std::string(200, 'W'));
    app.Fill("SummaryInput", std::string(100, 'W'));
    app.Look("ticket-long-details");
    app.Press({"Ticket/ContinueButton", "Ticket/ContinueButton"});
    app.Look("ticket-long-review");
}

TEST(BugTickets, TheSignInAtTheTrackerIsNotLeftToAnybodyElse) {
    DeveloperApp app;
    const auto openTickets = [&] {
        app.OpenTesting();
        app.Press({"TicketButton"});
        app.driver.Expect("PageSignIn", Is::Shown);
        app.SignInToTracker();
        app.driver.Expect("PageDetails", Is::Shown);
    };
    openTickets();
    app.service.Change("Greta", {{"dev", 1}});
    app.SignIn(CasinoApp::gold);
    app.driver.Wait(0.5);
    openTickets();

    app.service.Change("Greta", {{"dev", 0}});
    UserAPI::PostUserDetailsRequest();
    app.driver.Wait(0.5);
    EXPECT_EQ(engine::TheWorld().Find("DeveloperPanels"), nullptr);
    BugTracker::TicketManager::instance->CreateTicket({.summary = "Mine"}, false, false);
    app.driver.Wait(0.5);
    EXPECT_FALSE(exists(app.Tickets() / "1"));
}

TEST(BugTickets, TheLogKeepsItsLatestLinesAndWholeLetters) {
    const CasinoApp app;
    BugTracker::DeviceLog log;
    for (size_t line = 0; line <= log.mostLines; ++line)
        log.Add(engine::log::Level::Warning, fmt::format("<{}>", line));
    EXPECT_THAT(log.Text({}), AllOf(Not(HasSubstr("<0>")), HasSubstr("<1>\n[Warning]")));
    log.Add(engine::log::Level::Error, std::string(log.longestLine - 1, 'x') + "é");
    EXPECT_THAT(log.Text({}), testing::EndsWith("x\n"));
}

TEST(BugTickets, TheLogKeepsWhatFailsAllTheTimeOnceAMinute) {
    CasinoApp app;
    BugTracker::DeviceLog log;
    std::string expected;
    for (const bool isKept : {true, false, true, false}) {
        const std::string time = LocalTime::Text(LocalTime::timeOfDay);
        log.Add(engine::log::Level::Warning, "No answer");
        log.Add(engine::log::Level::Info, "A round");
        if (isKept) expected += fmt::format("[Warning][{}] No answer\n", time);
        expected += fmt::format("[Log][{}] A round\n", time);
        app.driver.Wait(40);
    }
    EXPECT_EQ(log.Text({}), expected);
}

// Until the stack is full.
int CallItself(int depth) {
    volatile char frame[4096];
    frame[0] = static_cast<char>(depth);
    return depth == 0 ? 0 : CallItself(depth + 1) + frame[0];
}

TEST(Crashes, OfAnEarlierRunAreLoggedAndListedInADevelopmentBuild) {
    CasinoApp app;
    EXPECT_EQ(engine::TheWorld().Find("DevCanvas"), nullptr);
    EXPECT_DEATH((engine::DeviceCrashes::Watch("v9"), raise(SIGABRT)), "");
    EXPECT_DEATH((engine::DeviceCrashes::Watch("v9"), CallItself(1)), "");
    engine::DeviceCrashes::Watch("v9");
    engine::DeviceCrashes::Leave(std::runtime_error("no memory"));

    app.SwitchOff();
    app.SwitchOn();
    app.AwaitLobby();
    for (const char* crash : {"Aborted", "Invalid access to memory", "no memory"})
        EXPECT_TRUE(engine::log::Contains(fmt::format("CRASH: v9 {}\n", crash))) << crash;

    Settings::current.development = true;
    engine::TheWorld().Add(std::move(engine::TheSceneReader().ReadPrefab("app/developer-tools").at(1)));
    app.driver.Frame();
    app.driver.Expect("BuildLabel", VersionText::Short());
    for (const char* crash : {"Crash1", "Crash2", "Crash3"})
        app.driver.Tap(std::string(crash) + "/RemoveButton");
    app.driver.Expect("Crashes", Is::Gone);
    EXPECT_TRUE(engine::DeviceCrashes::Reports().empty());
}

TEST(LeaderboardGaffer, LetsTheFirstTwoChangePlaces) {
    DeveloperApp app;
    app.Enter("ClassicKeno");
    const std::vector<LeaderboardEntry> live = Persistence::Leaderboard().leaders;
    ASSERT_GE(live.size(), 2u);
    dynamic_cast<LeaderboardManager&>(*Leaderboard::instance).Object().Add<LeaderboardGaffer>().testType =
        LeaderboardGaffer::TestType::RotatingUserSetup;
    const auto first = [] {
        return Persistence::Leaderboard().leaders[0].name + Persistence::Leaderboard().leaders[0].veep;
    };
    app.driver.Wait(13);
    EXPECT_EQ(first(), live[1].name);
    app.driver.Wait(10);
    EXPECT_EQ(first(), live[0].name + "Test 1");
}

}  // namespace
