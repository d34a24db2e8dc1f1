#include "engine/core/World.h"
#include "engine/devices/DeviceLife.h"
#include "foundation/Settings.h"
#include "panels/MenuApp.h"
#include "services/adverts/AdManager.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/cloud/FirebaseDatabase.h"
#include "services/themes/ThemeManager.h"
#include "support/GamePlayer.h"
#include "webclient/APIInterface.h"
#include "webclient/Persistence.h"
#include "webclient/UserAPI.h"

namespace {

using namespace casino;
using namespace std::chrono_literals;
using nlohmann::json;
using testing::ElementsAre;

constexpr Theme blue{.presetIndex = 3, .colorR = 0, .colorG = 40, .colorB = 200};

class CloudApp : public MenuApp {
public:
    explicit CloudApp(App::AppType build = App::AppType::KestravaMobile)
        : MenuApp({.app = build, .cloud = true}) {}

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
        driver.Wait(0.5);
    }
    void Play(int rounds) {
        const auto player = GamePlayer::ForOpenScene([&] { driver.Frame(0.1); });
        player->Prepare({});
        for (int round = 0; round < rounds; ++round) player->PlayRound();
    }

    // What has reached the operator since the last call: names, with their parameters if they have any.
    std::vector<std::string> Reported() {
        driver.Wait(AnalyticsClient::secondsPerBatch + 0.1);
        std::vector<std::string> events;
        std::ifstream file(service.Data() / "analytics.jsonl");
        for (std::string line; std::getline(file, line);) {
            lastEvent = json::parse(line);
            const std::string name = lastEvent["name"];
            const bool hasValues = name.starts_with("cApp_") && !lastEvent["parameters"].empty();
            events.push_back(hasValues ? name + lastEvent["parameters"].dump() : name);
        }
        remove(service.Data() / "analytics.jsonl");
        return events;
    }

    json lastEvent;
};

TEST(CloudProfile, IsMadeOnceFoundFromASecondDeviceAndCountsEveryDealOnce) {
    CloudApp app;
    EXPECT_EQ(app.Stored("Config")["userCount"], 0) << "a guest has none";
    Persistence::Run().LastAuthMethod = Persistence::AuthMethod::Email;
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
    app.Join(CasinoApp::silver);
    EXPECT_EQ(ThemeManager::ActiveTheme(), blue);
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

TEST(CloudProfile, ALateAnswerIsNotTakenForTheNextPlayer) {
    CloudApp app;
    app.Join(CasinoApp::gold);
    app.service.BeSlow(3s, {.path = "/cloud/store/Users/Keys/", .next = 1});
    FirebaseDatabase::SetDeals(5);
    app.driver.Frame();
    UserAPI::LogOut();
    app.Join(CasinoApp::basic);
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
    EXPECT_TRUE(Persistence::Run().reviewPromptEnabled);
    EXPECT_EQ(Persistence::Run().reviewPromptFrequency, 20);

    app.Join(CasinoApp::developer);
    AdManager::ForceSetInterstitialFrequency(1, 2, 3);
    app.Load(Game::KenoClassic);
    app.GoHome();
    EXPECT_EQ(AdManager::Pacing().InterstitialStart, 1) << "a developer's values stay";
    UserAPI::LogOut();
    EXPECT_EQ(AdManager::Pacing().InterstitialStart, 7);

    configure(R"({"AdConfig": "{adStart", "ReviewConfig": {"promptFrequency": 9}})");
    EXPECT_FALSE(AdManager::Pacing().adConfigFetched);
    EXPECT_EQ(AdManager::Pacing().InterstitialTimeDelay, 150s);
    EXPECT_EQ(Persistence::Run().reviewPromptFrequency, 9);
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
    EXPECT_EQ(app.lastEvent["userId"], app.service.Account("Greta")["id"].dump());
    EXPECT_EQ(app.lastEvent["userProperties"]["membership"], "Gold");
    EXPECT_EQ(app.lastEvent["screen"], "ClassicKeno");

    Settings::current.development = true;
    ThemeManager::ApplyTheme(blue);
    UserAPI::LogOut();
    engine::DeviceLife::OnPause.Raise();
    engine::DeviceLife::OnPause.Raise();
    app.Restart();
    EXPECT_THAT(app.Reported(), ElementsAre("appSessionEnd", "appSessionStart"));
    EXPECT_EQ(app.lastEvent["userId"], AnalyticsClient::DeviceId());
}

TEST(Analytics, NothingLeavesOnceThePlayerHasRefused) {
    CloudApp app;
    app.ChooseSetting("GdprSettingsBtn");
    app.driver.Tap("AnalyticsOption/RejectBtn");
    app.Join(CasinoApp::gold);
    app.Restart();
    app.Load(Game::KenoClassic);
    EXPECT_THAT(app.Reported(), testing::IsEmpty());
}

TEST(Cloud, KeepsNobodyWaitingWhenItHangsOrFails) {
    CloudApp app;
    const auto secondsToPlay = [&] {
        app.SwitchOff();
        remove_all(app.DataFolder());
        app.SwitchOn();
        app.AwaitLobby();
        app.SignIn(CasinoApp::gold);
        app.Enter("ClassicKeno");
        const auto player = GamePlayer::ForOpenScene([&] { app.driver.Frame(); });
        player->Prepare({});
        player->BeginRound();
        return engine::TheWorld().Now();
    };
    const double usual = secondsToPlay();
    app.service.BeSlow(60s, {.path = "/cloud/"});
    EXPECT_NEAR(secondsToPlay(), usual, 0.1);
    app.service.Behave();
    app.service.AnswerStatus(503, {.path = "/cloud/"});
    EXPECT_NEAR(secondsToPlay(), usual, 0.1);
}

}  // namespace
