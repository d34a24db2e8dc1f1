// Takes the player from one main scene to the next, behind the loading screen: into a game, to another table
// of that game, back to the lobby. One change at a time; a second one is refused. But whoever is sent to the
// lobby while a game is still opening gets there afterwards.
//
//     Loader::LoadGame(Game::KenoClassic);
//
// A scene that needs time after it has opened keeps the loading screen up:
//
//     void Mother::OnWake() { Loader::BeginSetUp(*this); }
//     void Mother::GameItemsInitialised() { Loader::EndSetUp(*this); }
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/RunState.h"
#include "foundation/catalogue/Game.h"
#include "foundation/ports/SceneLoader.h"
#include "services/loading/LoaderInterface.h"
#include "services/loading/StreamingSceneController.h"

namespace casino {

class Loader : public engine::Component, public SceneLoader {
public:
    using AdditiveSceneType = StreamingSceneController::AdditiveSceneType;

    static inline engine::Ref<Loader> instance;

    // Raised around every change of the main scene, even one that fails.
    static inline engine::Event<> OnLoadingStart, OnLoadingComplete;
    // The new scene is ready, and the loading screen about to go: the moment for an advert.
    static inline engine::Event<const std::string&> OnSceneReady;
    static inline engine::Event<> OnLoadingScreenOpened, OnLoadingScreenClosed;
    static inline engine::Event<> OnPollNetworkStart, OnPollNetworkComplete;

    static void LoadGame(Game game);
    // Another scene of the running game.
    static void LoadGameFamily(const std::string& scene);
    // Nothing happens when that scene is open already, unless there is a handler that waits for it.
    void LoadMotherScene(App::Scenes scene, std::function<void()> onLoaded = {}) override;

    static bool IsLoading() { return instance && instance->isLoading; }
    // The game being loaded or played; `Null` in the app's own scenes.
    static Game ActiveGame() { return instance ? instance->activeGame : Game::Null; }

    static void BeginSetUp(engine::Component& component) {
        engine::RunState<SettingUp>().push_back(component);
    }
    static void EndSetUp(engine::Component& component) {
        std::erase(engine::RunState<SettingUp>(), &component);
    }
    static bool LoadedSceneIsSettingUp();

    static void LoadAdditiveScene(AdditiveSceneType type);
    static void UnloadAdditiveScene(AdditiveSceneType type);

    // Checks again, behind the loading screen, whether the service can be reached. The player may play if it
    // can, or if they are allowed to play offline.
    static void PollConnection(std::function<void(bool mayPlay)> onDone);
    // While a scene is being loaded, the screen cannot be hidden.
    void ShowLoadingScreen(bool isShown);

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;

private:
    struct Destination {
        std::string scene;
        Game game = Game::Null;
        bool bringsGameUI = false;
        std::function<void()> onLoaded = {};
    };

    void Load(Destination destination);
    engine::Routine LeaveOnceLoaded(App::Scenes role);
    engine::Routine ChangeScene(Destination to);
    engine::Routine Open(std::string scene);
    engine::Routine BringGameUI();
    engine::Routine AwaitSetUp(std::string scene);
    engine::Routine Poll(std::function<void(bool mayPlay)> onDone);

    static void RunGameCompleteTasks(Game gameBefore);

    struct SettingUp : std::vector<engine::Ref<engine::Component>> {};

    engine::Ref<LoaderInterface> screen;
    StreamingSceneController overlays;
    Game activeGame = Game::Null;
    bool isLoading = false;
};

}  // namespace casino
