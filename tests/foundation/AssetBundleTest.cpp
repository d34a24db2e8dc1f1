// The bundles that games come in: what is downloaded, kept for offline play, and renewed.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/content/Content.h"
#include "engine/core/World.h"
#include "engine/play/Driver.h"
#include "engine/store/Preferences.h"
#include "foundation/Settings.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/bundles/BundlePathHelper.h"
#include "foundation/bundles/TextAssetDependencyLoader.h"
#include "foundation/messages/Messenger.h"
#include "support/ContentHost.h"
#include "support/DataAtKill.h"
#include "support/Paths.h"
#include "support/RunningService.h"

using namespace casino;

namespace {

const std::string address = "/" + BundlePathHelper::FolderStructure() + "/";

// A device and the content host, with neither a lobby nor a loader between them.
class AssetBundleTest : public testing::Test, protected ContentHost {
protected:
    AssetBundleTest() { SwitchOn(); }

    void SwitchOn() {
        Settings::current.content = service.Address();
        engine.emplace(engine::EngineOptions{.content = BuildPath("content"), .dataFolder = home / "data"});
        driver.emplace();
        engine::Driver::SimulateWebTime();
        engine::TheWorld().Create("Bundles").Add<AssetBundleManager>();
        Connect(true);
    }
    void Connect(bool isConnected) {
        Messenger::Broadcast<MessengerMessageType::InternetAccessible>(isConnected);
        driver->Wait(0.1);
    }
    // While the app is closed, the content host gets a new version.
    void ComeBackToNewVersion(const std::string& path, const std::string& text) {
        engine.reset();
        Change(path, text);
        Publish();
        SwitchOn();
    }
    void AddFaldornKeno(const std::string& needed) {
        Change("faldornkeno/scenes/FaldornKeno.xml", "<scene/>");
        Change("faldornkeno/bundle.json", fmt::format(R"({{"needs": ["{}"]}})", needed));
        Publish();
    }

    // As the loader does on the way into a game, and with no name on the way home. Returns what the player is
    // told if that fails.
    std::string Open(const std::vector<std::string>& names) {
        std::string failure;
        const auto open = [&]() -> engine::Routine {
            try {
                co_await AssetBundleManager::instance->Fetch(names, [](float) {});
                AssetBundleManager::instance->MountFetched();
            } catch (const DownloadFailure& reason) {
                failure = reason.what();
            }
        };
        const engine::RunningRoutine opening = AssetBundleManager::instance->Start(open());
        driver->Until([&] { return !opening.IsRunning(); }, "the bundles");
        return failure;
    }
    static bool IsCached() { return AssetBundleManager::IsBundleFullyCached("halbrekkeno"); }
    static std::string Pays() { return engine::TheContent().Read("texts/pays.txt").value_or(""); }
    static std::string Board() { return engine::TheContent().Read("scenes/HalbrekKeno.xml").value_or(""); }
    void ExpectBothGamesOffline() {
        engine.reset();
        service.Stop();
        SwitchOn();
        Connect(false);
        for (const std::vector<std::string>& game : {halbrek, faldorn}) EXPECT_EQ(Open(game), "");
    }

    const std::vector<std::string> halbrek{"halbrekkeno"}, faldorn{"faldornkeno"};
    const TemporaryFolder home;
    RunningService service{Bundles()};
    std::optional<engine::Engine> engine;
    std::optional<engine::Driver> driver;
};

TEST_F(AssetBundleTest, BringsANewVersionWhenThereIsOne) {
    Open(halbrek);
    // Another version of the app loads from another address.
    const auto former = home / "data/bundles" / engine::ContentHash::Of("v1.49/common").Text();
    std::filesystem::create_directories(former);
    std::ofstream(former / "0123.zip") << "pays";
    ComeBackToNewVersion("halbrekkeno/scenes/HalbrekKeno.xml", "<scene/>");
    EXPECT_FALSE(IsCached());
    Open(halbrek);
    EXPECT_EQ(Board(), "<scene/>");

    ComeBackToNewVersion("common/texts/pays.txt", "4 for 1");
    Open(halbrek);
    EXPECT_EQ(Pays(), "4 for 1") << "only what the game needs is new";

    engine.reset();
    SwitchOn();
    const auto kept = std::filesystem::recursive_directory_iterator(home / "data/bundles");
    EXPECT_EQ(std::ranges::count_if(kept, [](const auto& entry) { return entry.is_regular_file(); }), 2)
        << "no former version";
}

TEST_F(AssetBundleTest, BringsWhatCameOutWhileTheAppRuns) {
    Open(halbrek);
    ComeBackToNewVersion("common/texts/pays.txt", "4 for 1");
    Change("common/texts/pays.txt", "5 for 1");
    Publish();
    Open(halbrek);
    EXPECT_EQ(Pays(), "5 for 1");
    AddFaldornKeno("common");
    EXPECT_EQ(Open(faldorn), "");
}

TEST_F(AssetBundleTest, WhatCannotBeRenewedOpensAsItWasLastDownloaded) {
    Open(halbrek);
    const std::string former = Board();
    ComeBackToNewVersion("halbrekkeno/scenes/HalbrekKeno.xml", "<scene/>");
    const auto expectFormer = [&](const char* trouble) {
        const double start = engine::TheWorld().Now();
        EXPECT_EQ(Open(halbrek), "") << trouble;
        EXPECT_EQ(Board(), former) << trouble;
        EXPECT_LT(engine::TheWorld().Now(), start + 10) << trouble;
        service.Behave();
        Open({});
        EXPECT_EQ(Board(), "");
    };
    Connect(false);
    EXPECT_TRUE(IsCached());
    expectFormer("there is no connection");
    Connect(true);
    service.DropReplies({.path = address + "halbrekkeno"});
    expectFormer("the download breaks off");
    service.BeSlow(std::chrono::seconds(60), {.path = address});
    expectFormer("the content host hangs");
}

TEST_F(AssetBundleTest, ANewVersionOfWhatTwoGamesNeedLeavesBothPlayableOffline) {
    AddFaldornKeno("common");
    Open(halbrek);
    ComeBackToNewVersion("common/texts/pays.txt", "4 for 1");
    // The connection goes before the new version has come.
    Connect(false);
    EXPECT_TRUE(IsCached());
    EXPECT_EQ(Open(halbrek), "");
    Connect(true);
    Open(faldorn);
    ExpectBothGamesOffline();
}

TEST_F(AssetBundleTest, ANewVersionOfAGameLeavesThoseThatNeedItPlayableOffline) {
    AddFaldornKeno("halbrekkeno");
    Open(halbrek);
    Open(faldorn);
    Change("faldornkeno/bundle.json", "{}");  // its new version does without
    ComeBackToNewVersion("halbrekkeno/scenes/HalbrekKeno.xml", "<scene/>");
    Open(halbrek);
    {
        const DataAtKill left(home / "data");  // before the new version is on record
        engine.reset();
    }
    ExpectBothGamesOffline();
}

// Other versions of the app read and write the same record.
TEST_F(AssetBundleTest, KeepsARecordOfWhatItHasBroughtAndTrustsNoDamagedOne) {
    using Texts = TextAssetDependencyLoader;
    EXPECT_EQ(Texts::GetStringFromBundleAsset("common", "pays"), "");
    Open(halbrek);
    EXPECT_EQ(Texts::GetStringFromBundleAsset("common", "pays"), "3 for 1");
    EXPECT_EQ(Texts::GetStringFromBundleAsset("common", "missing"), "");

    engine::Preferences& preferences = engine::ThePreferences();
    const std::string record = preferences.GetText("bundles_halbrekkeno");
    EXPECT_THAT(record,
                testing::MatchesRegex("\\{\"bundleName\":\"halbrekkeno\",\"bundleHash\":\"[0-9a-f]+\","
                                      "\"dependencies\":\\{\"common\":\"common=[0-9a-f]+\"\\}\\}"));
    EXPECT_TRUE(IsCached());
    for (const std::string part : {"bundleHash", "common=", "{"}) {
        std::string damaged = record;
        preferences.SetText("bundles_halbrekkeno", damaged.replace(damaged.find(part), part.size(), "?"));
        EXPECT_FALSE(IsCached()) << damaged;
    }
    Open({});
    Open(halbrek);
    EXPECT_EQ(preferences.GetText("bundles_halbrekkeno"), record);
}

TEST_F(AssetBundleTest, AsksAgainForWhatWasLostOrDamaged) {
    engine.reset();
    service.AnswerStatus(500, {.path = address + "Android", .next = 1});
    SwitchOn();
    EXPECT_EQ(Open(halbrek), "") << "the first manifest did not come";

    const auto damage = [&] {
        engine.reset();
        for (const auto& file : std::filesystem::recursive_directory_iterator(home / "data/bundles"))
            if (file.is_regular_file()) std::ofstream(file.path()) << "damaged";
        SwitchOn();
    };
    damage();
    EXPECT_EQ(Open(halbrek), "");
    EXPECT_EQ(Pays(), "3 for 1");

    damage();
    Connect(false);
    EXPECT_EQ(Open(halbrek), "Please connect to the internet to download new games.");
}

TEST_F(AssetBundleTest, OnlyABuildThatOpensGamesAsksForThem) {
    service.Stop();
    for (const App::AppType build : {App::AppType::Lumora, App::AppType::OrmundSales}) {
        engine.reset();
        engine::log::Clear();
        App::CurrentAppType = build;
        SwitchOn();
        EXPECT_EQ(engine::log::Contains("failed: "), build != App::AppType::OrmundSales);
    }
    App::CurrentAppType = App::AppType::KestravaMobile;
}

}  // namespace
