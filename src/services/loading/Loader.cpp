#include "services/loading/Loader.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/scene/Scenes.h"
#include "foundation/bundles/AssetBundleManager.h"
#include "foundation/bundles/SpriteAtlasLoader.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/ports/Alerts.h"
#include "webclient/APIInterface.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/chat/ChatClient.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(Loader);

namespace {

// A scene that has not reported itself ready by then is shown as it is.
constexpr double longestSetUp = 20;

// The game's own bundle first; none for a game that is built in.
std::vector<std::string> BundlesOf(Game game) {
    const std::string bundle = GameManagementInterface::GetAssetBundleName(game);
    if (bundle.empty()) return {};
    std::vector<std::string> bundles = GameManagementInterface::GetAssetBundleDependencies(game);
    bundles.insert(bundles.begin(), bundle);
    return bundles;
}

}  // namespace

void Loader::Describe(engine::Fields& fields) { fields("screen", screen); }

void Loader::OnWake() {
    instance = this;
    SceneLoader::instance = this;
}

void Loader::LoadGame(Game game) {
    if (instance)
        instance->Load(
            {.scene = GameManagementInterface::GetRootSceneName(game), .game = game, .bringsGameUI = true});
}

void Loader::LoadGameFamily(const std::string& scene) {
    if (instance) instance->Load({.scene = scene, .game = instance->activeGame});
}

void Loader::LoadMotherScene(App::Scenes role, std::function<void()> onLoaded) {
    if (!onLoaded && isLoading && activeGame != Game::Null) {
        Start(LeaveOnceLoaded(role));
        return;
    }
    const std::string scene = App::GetScene(role);
    if (!onLoaded && !isLoading && engine::TheScenes().Active() == scene)
        return engine::log::Debug("Already in this scene {}", scene);
    Load({.scene = scene, .onLoaded = std::move(onLoaded)});
}

// The player may have been signed out, or answered an alert that leads home, while the game was opening.
engine::Routine Loader::LeaveOnceLoaded(App::Scenes role) {
    co_await engine::Until([this] { return !isLoading; });
    LoadMotherScene(role);
}

void Loader::Load(Destination destination) {
    if (isLoading) return engine::log::Info("Already loading");
    Start(ChangeScene(std::move(destination)));
}

engine::Routine Loader::ChangeScene(Destination to) {
    isLoading = true;
    const Game gameBefore = std::exchange(activeGame, to.game);
    std::string problem;
    bool hasLeftOldScene = false;
    try {
        ShowLoadingScreen(true);
        OnLoadingStart.Raise();
        co_await engine::NextFrame();
        RunGameCompleteTasks(gameBefore);

        // The old scene is still open: if this fails, the player stays where they were.
        AssetBundleManager& bundles = *AssetBundleManager::instance;
        if (to.game != Game::Null) screen->ShowProgressBar();
        co_await bundles.Fetch(BundlesOf(to.game),
                               [this](float progress) { screen->UpdateProgress(progress); });
        screen->UpdateProgress(1);

        // An empty scene between the two, so that nothing of the old one is left when the new one comes.
        co_await Open(App::GetScene(App::Scenes::MemoryFlush));
        hasLeftOldScene = true;
        if (to.game == Game::Null && UIManagerState::instance) UIManagerState::instance->Object().Destroy();
        if (SpriteAtlasLoader::instance) SpriteAtlasLoader::instance->ReleaseLoadedSpriteAtlases();
        bundles.MountFetched();
        co_await Open(to.scene);
        if (to.bringsGameUI) co_await BringGameUI();
        co_await AwaitSetUp(to.scene);
        if (SpriteAtlasLoader::instance)
            co_await SpriteAtlasLoader::instance->LoadAtlases(to.game == Game::Null);
    } catch (const DownloadFailure& failure) {
        problem = failure.what();
    } catch (const std::exception& failure) {
        engine::log::Error("Error Loading {}: {}", to.scene, failure.what());
        problem = DownloadFailure().what();
    }

    isLoading = false;
    if (problem.empty()) {
        OnSceneReady.Raise(to.scene);
        ShowLoadingScreen(false);
        OnLoadingComplete.Raise();
        if (to.onLoaded) to.onLoaded();
        co_return;
    }

    // Whatever has failed, the player ends up in a scene that works, and is told why.
    activeGame = gameBefore;
    screen->Hide();
    OnLoadingComplete.Raise();
    const auto tell = [problem] {
        if (Alerts::instance) Alerts::instance->ShowAlert(problem, false);
    };
    if (hasLeftOldScene && to.scene != App::MotherScene())
        LoadMotherScene(App::Scenes::Mother, tell);
    else
        tell();
}

engine::Routine Loader::Open(std::string scene) {
    const engine::SceneLoad load = engine::TheScenes().LoadInBackground(scene);
    while (!load.IsDone()) co_await engine::NextFrame();
    if (load.HasFailed()) throw DownloadFailure();
}

// The overlay's scene closes again at once: the objects that it brings outlive it.
engine::Routine Loader::BringGameUI() {
    co_await overlays.LoadAdditiveScene(AdditiveSceneType::LMUI);
    co_await engine::NextFrame();
    co_await overlays.UnloadAdditiveScene(AdditiveSceneType::LMUI);
}

engine::Routine Loader::AwaitSetUp(std::string scene) {
    const double end = engine::TheWorld().Now() + longestSetUp;
    do co_await engine::NextFrame();
    while (LoadedSceneIsSettingUp() && engine::TheWorld().Now() < end);
    if (!LoadedSceneIsSettingUp()) co_return;
    engine::log::Error("{} has not finished setting up after {} s", scene, longestSetUp);
    engine::RunState<SettingUp>().clear();
}

bool Loader::LoadedSceneIsSettingUp() {
    SettingUp& settingUp = engine::RunState<SettingUp>();
    std::erase_if(settingUp, [](const auto& component) { return !component; });
    return !settingUp.empty();
}

void Loader::RunGameCompleteTasks(Game gameBefore) {
    ChatClient::Disconnect();
    if (gameBefore != Game::Null && PlayerPointsAPI::GetPointsSinceLastPost() > 0)
        PlayerPointsAPI::PostStats();
}

void Loader::ShowLoadingScreen(bool isShown) {
    if (isShown) {
        screen->Show();
        OnLoadingScreenOpened.Raise();
    } else if (!isLoading) {
        screen->Hide();
        OnLoadingScreenClosed.Raise();
    }
}

void Loader::LoadAdditiveScene(AdditiveSceneType type) {
    if (instance) instance->Start(instance->overlays.LoadAdditiveScene(type));
}

void Loader::UnloadAdditiveScene(AdditiveSceneType type) {
    if (instance) instance->Start(instance->overlays.UnloadAdditiveScene(type));
}

void Loader::PollConnection(std::function<void(bool)> onDone) {
    if (instance) instance->Start(instance->Poll(std::move(onDone)));
}

engine::Routine Loader::Poll(std::function<void(bool)> onDone) {
    OnPollNetworkStart.Raise();
    ShowLoadingScreen(true);
    co_await Connection::PollNetwork().Ended();
    ShowLoadingScreen(false);
    onDone(Connection::IsConnected() || APIInterface::GetUser().CanPlayOffline());
    OnPollNetworkComplete.Raise();
}

}  // namespace casino
