// The way from the icon to a running game, against the real service: what it brings, and what becomes of the
// player when something goes wrong on the way.
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <malloc.h>

#include "engine/Log.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/ui/Input.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/bundles/BundlePathHelper.h"
#include "foundation/dialogs/UIManagerState.h"
#include "services/Phone.h"
#include "webclient/network/Connection.h"

#ifdef __SANITIZE_ADDRESS__
// The compiler does not always bring the header that declares this.
extern "C" size_t __sanitizer_get_current_allocated_bytes();
#endif

using namespace casino;
using engine::Is;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr const char* pleaseConnect = "Please connect to the internet to download new games.";
constexpr const char* downloadFailed = "Error occurred whilst downloading game.";

const std::string common = "/" + BundlePathHelper::FolderStructure() + "/common";

// On the heap, and not yet freed.
size_t LiveBytes() {
#ifdef __SANITIZE_ADDRESS__
    return __sanitizer_get_current_allocated_bytes();
#else
    return mallinfo2().uordblks;
#endif
}

class LoaderTest : public testing::Test {
protected:
    Phone phone;

    void AwaitProgress() {
        phone.driver.Until("ProgressBar", Is::Shown);
        const auto& bar = phone.driver.Get<engine::ProgressBar>("ProgressBar");
        phone.driver.Until([&] { return bar.Value() > 0.3f; }, "progress");
    }

    // The player was told, and can go on as before.
    void ExpectWorkingLobby(const std::string& alert) {
        phone.AwaitLobby();
        EXPECT_THAT(std::exchange(phone.alerts.texts, {}), ElementsAre(alert));
        EXPECT_EQ(Loader::ActiveGame(), Game::Null);
        phone.driver.Until("LoadingScreen", Is::Gone);
        phone.Load(Game::KenoClassic);
        EXPECT_EQ(Phone::Scene(), "ClassicKeno");
        Loader::instance->LoadMotherScene(App::Scenes::Mother);
        phone.AwaitLobby();
    }
};

TEST_F(LoaderTest, AGameDoesNotOpenWithoutItsOverlay) {
    phone.AwaitLobby();
    phone.Write("scenes/ADDITIVE_KXMUI.xml", "<scene><broken/></scene>");
    phone.driver.allowsErrors = true;
    phone.Load(Game::KenoClassic);
    phone.AwaitLobby();
    EXPECT_THAT(phone.alerts.texts, ElementsAre(downloadFailed));
}

TEST_F(LoaderTest, LeadsFromTheIconIntoGamesAndBack) {
    phone.driver.Expect("LoadingScreen", Is::Shown);
    phone.AwaitLobby();
    phone.driver.Until("LoadingScreen", Is::Gone);

    phone.Load(Game::KenoClassic);
    EXPECT_EQ(Phone::Scene(), "ClassicKeno");
    EXPECT_EQ(Loader::ActiveGame(), Game::KenoClassic);
    phone.driver.Until("Bars", Is::Shown);
    EXPECT_FALSE(engine::TheScenes().IsOpen("ADDITIVE_KXMUI"));

    Loader::instance->LoadMotherScene(App::Scenes::Mother);
    phone.AwaitLobby();
    EXPECT_FALSE(UIManagerState::instance);
    EXPECT_THAT(phone.alerts.texts, IsEmpty());
}

TEST_F(LoaderTest, DownloadsAGameOnceAndOpensItOfflineFromThenOn) {
    phone.AwaitLobby();
    EXPECT_FALSE(AssetBundleManager::IsBundleFullyCached("halbrekkeno"));
    phone.service.Stall({.path = common});
    Loader::LoadGame(Game::HalbrekKeno);
    AwaitProgress();
    EXPECT_EQ(Phone::Scene(), App::MotherScene());
    phone.service.Behave();
    phone.driver.Until([] { return !Loader::IsLoading(); });
    EXPECT_EQ(Phone::Scene(), "HalbrekKeno");
    EXPECT_TRUE(engine::TheContent().Exists("sounds/noise.bin"));

    Loader::instance->LoadMotherScene(App::Scenes::Mother);
    phone.AwaitLobby();
    EXPECT_FALSE(engine::TheContent().Exists("pictures/halbrek/board.svg"));

    phone.SwitchOff();
    phone.service.Stop();
    phone.SwitchOn();
    phone.AwaitLobby();
    EXPECT_TRUE(AssetBundleManager::IsBundleFullyCached("halbrekkeno"));
    phone.Load(Game::HalbrekKeno);
    EXPECT_EQ(Phone::Scene(), "HalbrekKeno");
    EXPECT_THAT(phone.alerts.texts, IsEmpty());
}

TEST_F(LoaderTest, ALargeGameMayTakeItsTimeAsLongAsSomethingComes) {
    phone.AwaitLobby();
    phone.service.SendSlowly(1'000'000, {.path = common});
    Loader::LoadGame(Game::HalbrekKeno);
    phone.driver.Until("ProgressBar", Is::Shown);
    const auto& bar = phone.driver.Get<engine::ProgressBar>("ProgressBar");
    for (int time = 0; time < 2; ++time) {
        const float before = bar.Value();
        // On a busy machine, all the rest may come at once.
        phone.driver.Until([&] { return bar.Value() > before || !Loader::IsLoading(); }, "progress");
        phone.driver.Frame(15);
    }
    phone.driver.Until([] { return !Loader::IsLoading(); });
    EXPECT_EQ(Phone::Scene(), "HalbrekKeno");
}

TEST_F(LoaderTest, EscapeReachesNothingBehindTheLoadingScreen) {
    phone.AwaitLobby();
    phone.service.Stall({.path = common});
    Loader::LoadGame(Game::HalbrekKeno);
    AwaitProgress();
    int timesBack = 0;
    const auto listener = engine::TheInput().OnBack.Add([&] { ++timesBack; });
    phone.driver.Key("Escape");
    phone.driver.Frame();
    EXPECT_EQ(timesBack, 0);
    phone.service.Behave();
    phone.driver.Until([] { return !Loader::IsLoading(); });
    phone.driver.Wait(1);
    phone.driver.Key("Escape");
    phone.driver.Frame();
    EXPECT_EQ(timesBack, 1);
}

TEST_F(LoaderTest, BringsThePlayerBackToAWorkingLobbyWhateverFails) {
    phone.AwaitLobby();

    // The host does not have that game yet.
    Loader::LoadGame(Game::FaldornKeno);
    ExpectWorkingLobby(downloadFailed);

    // The connection breaks in the middle of a reply.
    phone.service.DropReplies({.path = common, .next = 1});
    Loader::LoadGame(Game::HalbrekKeno);
    ExpectWorkingLobby(downloadFailed);

    // What comes is not what the manifest has promised.
    phone.service.AnswerInstead("not a bundle", {.path = common, .next = 1});
    Loader::LoadGame(Game::HalbrekKeno);
    ExpectWorkingLobby(downloadFailed);

    // Nothing comes at all.
    phone.service.BeSlow(std::chrono::seconds(60), {.path = common, .next = 1});
    Loader::LoadGame(Game::HalbrekKeno);
    ExpectWorkingLobby(downloadFailed);

    // The service goes down with half of the bundle on its way.
    phone.service.Behave();
    phone.service.Stall({.path = common});
    Loader::LoadGame(Game::HalbrekKeno);
    AwaitProgress();
    phone.service.Stop();
    ExpectWorkingLobby(downloadFailed);

    // It is still down, and known to be.
    phone.driver.Until([] { return !Connection::IsConnected(); });
    Loader::LoadGame(Game::HalbrekKeno);
    ExpectWorkingLobby(pleaseConnect);
}

TEST_F(LoaderTest, LeavesAGameThatCannotOpenForTheLobby) {
    phone.Change("halbrekkeno/scenes/HalbrekKeno.xml", "<scene><object></scene>");
    phone.Publish();
    phone.AwaitLobby();
    phone.driver.allowsErrors = true;
    Loader::LoadGame(Game::HalbrekKeno);
    phone.driver.Until([&] { return !phone.alerts.texts.empty(); });
    ExpectWorkingLobby(downloadFailed);
}

TEST_F(LoaderTest, ChangesOneSceneAtATime) {
    phone.AwaitLobby();
    int timesBack = 0;
    const auto comeBack = [&] {
        Loader::instance->LoadMotherScene(App::Scenes::Mother, [&] { ++timesBack; });
    };
    Loader::LoadGame(Game::KenoClassic);
    comeBack();  // refused
    phone.driver.Until([] { return !Loader::IsLoading(); });
    EXPECT_EQ(Phone::Scene(), "ClassicKeno");
    comeBack();
    phone.AwaitLobby();
    const engine::Ref<engine::SceneObject> lobby = engine::TheWorld().Find("Lobby");
    ASSERT_TRUE(lobby);
    comeBack();  // once more, because somebody waits for it
    phone.AwaitLobby();
    EXPECT_FALSE(lobby) << "a new one has taken its place";
    EXPECT_EQ(timesBack, 2);

    // A scene that never reports itself ready.
    TestLobby::setUpTime = 1000;
    phone.driver.allowsErrors = true;
    comeBack();
    phone.driver.Wait(19);
    EXPECT_TRUE(Loader::IsLoading());
    phone.driver.Wait(2);
    EXPECT_FALSE(Loader::IsLoading());
    EXPECT_TRUE(engine::log::Contains("has not finished setting up"));
}

TEST_F(LoaderTest, WhoeverIsSentHomeWhileAGameOpensGetsThereAfterwards) {
    phone.AwaitLobby();
    Loader::LoadGame(Game::KenoClassic);
    Loader::instance->LoadMotherScene(App::Scenes::Mother);
    phone.driver.Until([] { return Phone::Scene() == "ClassicKeno"; });
    phone.AwaitLobby();
}

TEST_F(LoaderTest, OpensAnOverlayOnce) {
    phone.AwaitLobby();
    const auto& objects = engine::TheWorld().Outermost();
    Loader::LoadAdditiveScene(Loader::AdditiveSceneType::Settings);
    Loader::LoadAdditiveScene(Loader::AdditiveSceneType::Settings);
    phone.driver.Wait(0.1);
    Loader::LoadAdditiveScene(Loader::AdditiveSceneType::Settings);
    phone.driver.Wait(0.1);
    EXPECT_EQ(std::ranges::count(objects, "Settings", [](const auto& object) { return object->name; }), 1);
    Loader::UnloadAdditiveScene(Loader::AdditiveSceneType::Settings);
    phone.driver.Wait(0.1);
    EXPECT_EQ(std::ranges::count(objects, "Settings", [](const auto& object) { return object->name; }), 0);
}

TEST_F(LoaderTest, LooksWhetherThePlayerMayPlay) {
    phone.AwaitLobby();
    const auto mayPlay = [&] {
        std::optional<bool> answer;
        Loader::PollConnection([&](bool may) { answer = may; });
        phone.driver.Expect("LoadingScreen", Is::Shown);
        phone.driver.Until([&] { return answer.has_value(); }, "the answer");
        return *answer;
    };
    EXPECT_TRUE(mayPlay());
    UserAPI::PostNewLogin("gold@example.com", "play-gold");
    phone.driver.Until([] { return APIInterface::GetUser().IsGold(); }, "the gold member");
    engine::TheNetwork().isPluggedIn = false;
    EXPECT_TRUE(mayPlay());
    UserAPI::LogOut();
    EXPECT_FALSE(mayPlay());
    phone.driver.Until("LoadingScreen", Is::Gone);
}

TEST_F(LoaderTest, LeavesNothingBehind) {
    phone.AwaitLobby();
    const auto travel = [&](int times) {
        for (int trip = 0; trip < times; ++trip) {
            phone.Load(trip % 2 == 0 ? Game::KenoClassic : Game::HalbrekKeno);
            Loader::instance->LoadMotherScene(App::Scenes::Mother);
            phone.AwaitLobby();
        }
        phone.driver.Wait(1);
        // The log holds more lines or fewer, depending on when it last dropped the old ones.
        engine::log::Clear();
    };
    travel(10);
    const size_t objects = engine::TheWorld().ObjectCount(), routines = engine::TheWorld().routines.Count();
    const size_t bytes = LiveBytes();
    travel(90);
    EXPECT_EQ(engine::TheWorld().ObjectCount(), objects);
    EXPECT_EQ(engine::TheWorld().routines.Count(), routines);
    EXPECT_LT(LiveBytes(), bytes + 100'000);
}

}  // namespace
