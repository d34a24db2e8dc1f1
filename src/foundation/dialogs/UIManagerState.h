// The root of what lies around every running game: bars, menus, the trainer. It appears with a game, and
// tells each of its parts to start afresh when another game has opened.
//
//     Listen(UIManagerState::OnReset(SharedElement::Leaderboard), &LeaderboardManager::Reset);
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/scene/Scenes.h"

namespace casino {

// In the order in which they are reset. The alert dialog is reset before all of them, because they may have
// something to say.
enum class SharedElement : uint8_t { Trainer, Leaderboard, CustomPays, GameManager, SideMenu, Chat };

class UIManagerState : public engine::Component {
public:
    static inline engine::Ref<UIManagerState> instance;

    // A game's scene has opened, and everything around it is ready for it.
    static inline engine::Event<> OnGameLoaded;
    static engine::Event<>& OnReset(SharedElement element);

    // A game's scene has the game's name before the first "_". In a root scene the player still has to choose
    // one of the game's tables.
    static bool IsGameScene(const std::string& scene);
    static bool IsActiveSceneGameScene() { return IsGameScene(engine::TheScenes().Active()); }
    static bool IsRootScene(const std::string& scene) { return scene.find("ROOT") != std::string::npos; }
    static bool IsActiveSceneRootScene() { return IsRootScene(engine::TheScenes().Active()); }

    void EnableUIObjects() { uiContainerObject->SetActive(true); }
    void DisableUIObjects() { uiContainerObject->SetActive(false); }

    // Called when a game's scene has opened, and when the game has changed without a new scene.
    void GameWasLoaded() { Start(OnGameWasLoaded()); }

    virtual void Reset();

protected:
    void Describe(engine::Fields& fields) override;
    void OnWake() override;
    void OnEnable() override;

private:
    void OnSceneLoaded(const std::string& scene, engine::SceneMode mode);
    engine::Routine OnGameWasLoaded();

    engine::Ref<engine::SceneObject> uiContainerObject;
};

}  // namespace casino
