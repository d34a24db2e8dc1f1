#include "engine/core/World.h"
#include "engine/devices/DeviceGallery.h"
#include "engine/devices/DeviceLife.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/store/Preferences.h"
#include "foundation/Settings.h"
#include "ingame/InGameUIManager.h"
#include "lobby/Mother.h"
#include "panels/MenuApp.h"
#include "services/adverts/AdManager.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/cloud/FirebaseDatabase.h"
#include "services/notifications/NotificationManager.h"
#include "services/themes/ThemeManager.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"
#include "webclient/network/Connection.h"

namespace {

using namespace casino;
using namespace std::chrono_literals;
using engine::Is;
using nlohmann::json;
using testing::ElementsAre;

constexpr Theme blue{.presetIndex = 3, .colorR = 0, .colorG = 40, .colorB = 200};

class CloudApp : public MenuApp {
public:
    explicit CloudApp(App::AppType build = App::AppType::KestravaMobile, bool adverts = false)
        : MenuApp({.app = build, .adverts = adverts, .cloud = true}) {}

    std::string AddressOf(const std::string& path) const {
        return service.Address() + "cloud/store/Users/" + path + ".json?auth=" + Settings::current.cloudToken;
    }
    json Stored(const std::string& path) const {
        return json::parse(RunningService::Fetch(AddressOf(path)).body);
    }
    json KeyOf(const char* nickname) const {
        return Stored("Keys/" + service.Account(nickname)["id"].dump());
    }
    json RecordOf(const char* nickname, const std::string& collection = "Profiles") const {
        return Stored(collection + "/" + KeyOf(nickname).at("profileKey").get<std::string>());
    }

    void Join(const Member& member) {
        SignIn(member);
        bool hasEnded = false;
        FirebaseDatabase::WaitForTaskCompletion([&] { hasEnded = true; });
        driver.Until([&] { return hasEnded; }, "the profile");
        driver.Wait(0.2);  // for what a new profile writes
    }
    void Play(int rounds) {
        const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(0.1); });
        player->Prepare({});
        for (int round = 0; round < rounds; ++round) player->PlayRound();
    }

    // The events that have reached the operator since the last call: names, with any parameters.
    std::vector<std::string> Reported() {
        driver.Wait(AnalyticsClient::secondsPerBatch + 0.1);
        std::vector<std::string> events;
        users.clear();
        std::ifstream file(service.Data() / "analytics.jsonl");
        for (std::string line; std::getline(file, line);) {
            lastEvent = json::parse(line);
            users.insert(lastEvent["userId"]);
            const std::string name = lastEvent["name"];
            const bool hasValues = name.starts_with("cApp_") && !lastEvent["parameters"].empty();
            events.push_back(hasValues ? name + lastEvent["parameters"].dump() : name);
        }
        remove(service.Data() / "analytics.jsonl");
        return events;
    }

    json lastEvent;
    std::set<std::string> users;  // whose events these were
};

TEST(CloudProfile, IsMadeOnceFoundFromASecondDeviceAndCountsEveryDealOnce) {
    CloudApp app;
    EXPECT_EQ(app.Stored("Config")["userCount"], 0) << "a guest has none";
    Persistence::ForThisRun().LastAuthMethod = Persistence::AuthMethod::Email;
    app.Join(CasinoApp::silver);
    EXPECT_EQ(app.RecordOf("Silas"), json::parse(R"({"formattedName": "Silas", "accountLevel": "Silver",
        "authMethod": "Email", "migratedFromWeb": true, "madeAppPurchase": false, "totalDeals": 0})"));
    EXPECT_EQ(app.RecordOf("Silas", "Themes")["colorR"], 255);
    ThemeManager::ApplyTheme(blue);

    // While the points cannot be posted, their counter of deals only grows.
    app.service.AnswerStatus(500, {.path = "playerpoints/add/"});
    app.Enter("ClassicKeno");
    app.Play(8);
    EXPECT_EQ(app.RecordOf("Silas")["totalDeals"], 8);

    const json key = app.KeyOf("Silas");
    app.SwitchOff();
    remove_all(app.DataFolder());
    app.SwitchOn();
    app.AwaitLobby();
    app.service.DropReplies({.path = "/cloud/store/", .next = 1});  // the profile is asked for again
    app.Join(CasinoApp::silver);
    app.driver.Until([] { return ThemeManager::ActiveTheme() == blue; }, "the theme");
    app.OpenMenu();
    app.Look("cloud-theme");
    FirebaseDatabase::SetDeals(5);
    app.driver.Wait(0.5);
    EXPECT_EQ(app.KeyOf("Silas"), key);
    EXPECT_EQ(app.RecordOf("Silas")["totalDeals"], 13);
    EXPECT_EQ(app.Stored("Config")["userCount"], 1);
}

TEST(CloudProfile, IsMadeOnlyWhenTheStoreSaysThatThereIsNone) {
    CloudApp app;
    const std::string users = "/cloud/store/Users/";
    const std::function<void()> troubles[] = {
        [&] { app.service.AnswerStatus(500, {.path = users + "Keys/"}); },
        [&] { app.service.AnswerNonsense({.path = users + "Keys/"}); },
        [&] { app.service.AnswerInstead(R"({"profileKey": "../Config"})", {.path = users + "Keys/"}); },
        [&] { app.service.AnswerInstead("null", {.path = users + "Config"}); },
        [&] { app.service.AnswerInstead(R"({"formattedName": "Taken"})", {.path = users + "Profiles/"}); },
    };
    for (const auto& trouble : troubles) {
        trouble();
        app.Join(CasinoApp::gold);
        EXPECT_FALSE(FirebaseDatabase::SetDeals(1));
        app.service.Behave();
        EXPECT_TRUE(app.KeyOf("Greta").is_null());
        UserAPI::LogOut();
    }

    app.service.AnswerInstead(R"({"formattedName": "Taken"})", {.path = users + "Profiles/", .next = 2});
    app.Join(CasinoApp::gold);
    EXPECT_EQ(app.RecordOf("Greta")["formattedName"], "Greta") << "under the third key";
    EXPECT_EQ(RunningService::Fetch(app.AddressOf("Config") + "x").status, 401);
    EXPECT_EQ(RunningService::Fetch(app.AddressOf("Other"), "{}", "PUT").status, 404);
}

TEST(CloudProfile, AThemeThatIsChosenOfflineWinsAtTheNextStart) {
    CloudApp app;
    app.Join(CasinoApp::silver);
    app.service.AnswerStatus(500, {.path = "/cloud/"});
    ThemeManager::ApplyTheme(blue);
    app.driver.Wait(1);
    app.SwitchOff();
    app.service.Behave();
    app.SwitchOn();
    app.AwaitLobby();
    app.driver.Wait(15);
    EXPECT_EQ(ThemeManager::ActiveTheme(), blue);
    EXPECT_EQ(app.RecordOf("Silas", "Themes")["colorB"], blue.colorB);
}

TEST(CloudProfile, AChosenThemeThatCannotBeReadIsForgotten) {
    CloudApp app;
    const std::string unheard = fmt::format("unheardtheme_{}", app.service.Account("Silas")["id"].dump());
    engine::ThePreferences().SetText(unheard, "{");
    app.Join(CasinoApp::silver);
    EXPECT_EQ(app.RecordOf("Silas", "Themes")["colorR"], 255);
    EXPECT_FALSE(engine::ThePreferences().Has(unheard));
}

TEST(CloudProfile, ALateAnswerIsNotTakenForTheNextPlayer) {
    CloudApp app;
    app.Join(CasinoApp::gold);
    app.service.BeSlow(3s, {.path = "/cloud/store/Users/Keys/", .next = 1});
    FirebaseDatabase::SetDeals(5);
    app.driver.Frame();
    UserAPI::LogOut();
    EXPECT_FALSE(FirebaseDatabase::SetDeals(1)) << "nobody's profile is known";
    // The second of these requests stores Bea's new profile.
    app.service.BeSlow(3s, {.path = "/cloud/store/Users/Profiles/", .every = 2, .next = 1});
    app.Join(CasinoApp::basic);
    UserAPI::LogOut();
    app.Join(CasinoApp::silver);
    app.driver.Wait(4);
    EXPECT_EQ(app.RecordOf("Greta")["formattedName"], "Greta");
    EXPECT_EQ(app.RecordOf("Bea")["accountLevel"], "Basic");
}

TEST(RemoteConfiguration, PacesAdvertsAndReviewsAndWhatCannotBeReadChangesNothing) {
    CloudApp app;
    const auto configure = [&](const char* text) {
        std::ofstream(app.service.Data() / "remote-config.json") << text;
        app.Restart();
    };
    configure(R"({"AdConfig": {"adStart": 7, "adDeltaMins": 1, "adDeltaSecs": 5},
                  "ReviewConfig": {"promptEnabled": true, "promptFrequency": 20}})");
    EXPECT_EQ(AdManager::Pacing().InterstitialStart, 7);
    EXPECT_EQ(AdManager::Pacing().InterstitialTimeDelay, 65s);
    EXPECT_EQ(AdManager::Pacing().RewardedAdPromptDelta, 5);
    EXPECT_TRUE(Persistence::ForThisRun().reviewPromptEnabled);
    EXPECT_EQ(Persistence::ForThisRun().reviewPromptFrequency, 20);

    app.Join(CasinoApp::developer);
    AdManager::ForceSetInterstitialFrequency(1, 2, 3);
    app.Load(Game::KenoClassic);
    app.GoHome();
    EXPECT_EQ(AdManager::Pacing().InterstitialStart, 1) << "a developer's values stay";
    UserAPI::LogOut();
    EXPECT_EQ(AdManager::Pacing().InterstitialStart, 7);

    configure(R"({"AdConfig": {"adStrat": 8}})");
    EXPECT_FALSE(AdManager::Pacing().adConfigFetched) << "refused, as when the service starts";
    app.service.AnswerInstead(R"({"AdConfig": "{adStart", "ReviewConfig": "{\"promptFrequency\": 9}"})",
                              {.path = "/cloud/config"}, false);
    app.Restart();
    EXPECT_FALSE(AdManager::Pacing().adConfigFetched);
    EXPECT_EQ(AdManager::Pacing().InterstitialTimeDelay, 150s);
    EXPECT_EQ(Persistence::ForThisRun().reviewPromptFrequency, 9);
}

TEST(RemoteConfiguration, BringsThePromptForAReviewToTheTable) {
    for (const std::string table : {"ClassicKeno", "SorrelinDraw_3H"}) {
        SCOPED_TRACE(table);
        CloudApp app(CasinoApp::For(table).app);
        std::ofstream(app.service.Data() / "remote-config.json")
            << R"({"ReviewConfig": {"promptEnabled": true, "promptFrequency": 2}})";
        app.Restart();
        app.Join(CasinoApp::gold);
        app.Enter(table);
        const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(0.1); });
        player->Prepare({});
        // Keno on a phone counts only the rounds that win.
        for (int round = 0; round < 2; ++round) {
            app.driver.Expect("Review/Dialog", Is::Gone);
            if (table == "ClassicKeno") player->Force(GamePlayer::Win::Good);
            player->PlayRound();
        }
        app.driver.Until("Review/Dialog", Is::Shown);
        app.Look("review-at-" + table);
        for (const char* button : {"Rate4", "OptionAButton", "OptionAButton"}) app.driver.Tap(button);
        EXPECT_THAT(app.Reported(), testing::Contains(R"(cApp_FeedbackLeft{"Stars":4})"));
        EXPECT_EQ(app.PostsTo("review").size(), 1u);
    }
}

TEST(Analytics, FollowAGuestToTheSignUp) {
    CloudApp app(App::AppType::Kestrava);
    engine::Driver& driver = app.driver;
    for (const char* button : {"GoldExclusivesBtn", "GoldExclusivesPanel/Zorvath Keno"}) {
        driver.Until(button, Is::Alive);
        driver.Tap(button);
    }
    driver.Wait(0.5);
    driver.Key("Escape");
    app.Load(Game::KenoClassic);
    // Beside a widescreen game the banner shows only with a menu.
    InGameUIManager::instance->SetMenuMode(InGameUIManager::MenuMode::GameInfo);
    driver.Until("HouseAd", Is::Alive);
    driver.Tap("HouseAd");
    driver.Until("SignUpInterface", Is::Shown);
    driver.Wait(1);
    for (const std::string field :
         {"FirstName", "LastName", "Email", "Username", "Password", "ConfirmPassword"}) {
        driver.Tap("SignUpInterface/" + field + "Field");
        driver.Type(field == "Email" ? "mo@example.com" : "Mo");
    }
    driver.Tap("TermsToggle");
    driver.Tap("SignUpInterface/SubmitBtn");
    EXPECT_THAT(app.Reported(),
                ElementsAre("appSessionStart", "cApp_PromptSignup", R"(cApp_Launched{"Game":"ClassicKeno"})",
                            R"(cApp_BannerClick{"AccountType":"Anon","BannerType":"New"})",
                            R"(cApp_Register{"Type":"None"})", R"(cApp_Login{"Type":"Basic"})"));
}

TEST(Analytics, FollowAMemberThroughTheClub) {
    CloudApp app(App::AppType::KestravaMobile, true);
    engine::Driver& driver = app.driver;
    const auto press = [&](std::initializer_list<const char*> buttons) {
        for (const char* button : buttons) {
            driver.Until(button, Is::Alive);
            driver.Tap(button);
        }
    };
    press({"TwitterButton", "Alert/ConfirmButton"});
    app.service.Change("Bea", {{"points", 2000}});
    app.Join(CasinoApp::basic);
    app.Choose("ContactButton");
    driver.Tap("MessageInputField");
    driver.Type("Hello");
    press({"Support/SubmitButton", "Alert/ConfirmButton"});
    Mother::instance->ChangeMenuTab(Mother::MenuTab::Club);
    press({"EarnPointsButton", "WatchAd/Go", "ThanksButton", "UploadPhoto/Go"});
    driver.Shot(app.DataFolder() / "photo.png");
    engine::DeviceGallery::OnFileDropped.Raise(app.DataFolder() / "photo.png");
    press({"CropDialog/ConfirmButton", "ThanksButton", "RedeemPointsButton", "Product1/Redeem",
           "Redemption/ConfirmButton", "Reward/ShareButton", "Alert/ConfirmButton"});
    NotificationManager::instance->ScheduleNotification(
        {.heading = "A gift", .message = "", .payloadData = {0, 25}});
    press({"Notification"});
    EXPECT_THAT(app.Reported(),
                ElementsAre("appSessionStart", R"(cApp_SocialOpened{"Type":"Twitter"})",
                            R"(cApp_Login{"Type":"Basic"})", "cApp_SupportRequested", "cApp_AdvertWatched",
                            "cApp_ImageUploaded", testing::StartsWith(R"(cApp_UpgradeRedeemed{"Type":"2 )"),
                            R"(cApp_SocialShared{"Type":"Facebook"})",
                            R"(cApp_PayloadClaimed{"Amount":25,"Type":"Points"})"));
}

TEST(Analytics, TellWhoPlaysWhatAndOutliveTheEndOfTheApp) {
    CloudApp app(App::AppType::Kestrava);
    EXPECT_THAT(app.Reported(), ElementsAre("appSessionStart"));
    app.Join(CasinoApp::gold);
    UserAPI::PostUserDetailsRequest();
    ThemeManager::ApplyTheme(blue);
    ThemeManager::ApplyTheme({});
    app.Enter("ClassicKeno");
    app.Play(1);
    EXPECT_THAT(app.Reported(),
                ElementsAre(R"(cApp_Login{"Type":"Gold"})", R"(cApp_ThemeChanged{"Type":"3"})",
                            R"(cApp_ThemeChanged{"Type":"Custom"})", R"(cApp_Launched{"Game":"ClassicKeno"})",
                            "cApp_HandPlayed"));
    EXPECT_THAT(app.users, ElementsAre(app.service.Account("Greta")["id"].dump()));
    EXPECT_EQ(app.lastEvent["userProperties"]["membership"], "Gold");
    EXPECT_EQ(app.lastEvent["screen"], "ClassicKeno");

    Settings::current.development = true;
    ThemeManager::ApplyTheme(blue);
    UserAPI::LogOut();
    engine::DeviceLife::OnPause.Raise();
    engine::DeviceLife::OnPause.Raise();
    app.Restart();
    EXPECT_THAT(app.Reported(), ElementsAre("appSessionEnd", "appSessionStart"));
    EXPECT_THAT(app.users, ElementsAre(AnalyticsClient::DeviceId()));
    app.Kill();
    app.SwitchOn();
    EXPECT_THAT(app.Reported(), ElementsAre("appSessionStart")) << "nothing twice";
}

TEST(Analytics, NothingLeavesOnceThePlayerHasRefused) {
    CloudApp app;
    app.ChooseSetting("GdprSettingsBtn");
    app.driver.Tap("AnalyticsOption/RejectBtn");
    EXPECT_THAT(app.Reported(), testing::IsEmpty()) << "not even what was noted before";
    app.Join(CasinoApp::gold);
    app.Restart();
    app.Load(Game::KenoClassic);
    EXPECT_THAT(app.Reported(), testing::IsEmpty());
}

TEST(Analytics, WaitForTheConnection) {
    CloudApp app;
    app.Reported();
    const auto changeTheme = [&] {
        ThemeManager::ApplyTheme(blue);
        app.driver.Wait(AnalyticsClient::secondsPerBatch + 0.1);
    };
    app.service.Stop();
    app.driver.Until(Connection::IsOffline, "the outage");
    changeTheme();
    app.service.Start();
    app.driver.Until(Connection::IsConnected, "the service");
    EXPECT_THAT(app.Reported(), ElementsAre(R"(cApp_ThemeChanged{"Type":"3"})"));

    const RunningService other;
    const std::filesystem::path events = other.Data() / "analytics.jsonl";
    Settings::current.analytics = other.Address() + "cloud/events";
    engine::TheNetwork().isPluggedIn = false;
    changeTheme();
    EXPECT_FALSE(exists(events));
    engine::TheNetwork().isPluggedIn = true;
    app.service.Stop();
    app.driver.Wait(AnalyticsClient::secondsPerBatch);
    EXPECT_TRUE(exists(events)) << "an outage of the game's service is none of theirs";
}

TEST(Cloud, KeepsNobodyWaitingWhenItHangsOrFails) {
    const auto secondsToPlay = [](bool hasCloud, const std::function<void(RunningService&)>& trouble) {
        CasinoApp app({.cloud = hasCloud});
        engine::Driver& driver = app.driver;
        trouble(app.service);
        app.AwaitLobby();
        Mother::instance->OpenLoginInterface(LobbyForms::LoginInterfaceType::Login);
        driver.Wait(1);
        driver.Type(CasinoApp::gold.email);
        driver.Key("Tab");
        driver.Type(CasinoApp::gold.password);
        driver.Key("Return");
        driver.Until("PasswordField", Is::Gone);
        app.Enter("ClassicKeno");
        const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(); });
        player->Prepare({});
        player->BeginRound();
        return engine::TheWorld().Now();
    };
    const double without = secondsToPlay(false, [](RunningService&) {});
    EXPECT_DOUBLE_EQ(secondsToPlay(true, [](RunningService& it) { it.BeSlow(60s, {.path = "/cloud/"}); }),
                     without);
    EXPECT_DOUBLE_EQ(
        secondsToPlay(true, [](RunningService& it) { it.AnswerStatus(503, {.path = "/cloud/"}); }), without);
}

}  // namespace
