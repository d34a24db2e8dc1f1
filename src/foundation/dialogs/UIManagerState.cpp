#include "foundation/dialogs/UIManagerState.h"

#include "engine/Log.h"
#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "foundation/catalogue/GameManagementInterface.h"
#include "foundation/dialogs/AlertPanel.h"

namespace casino {

REGISTER_COMPONENT(UIManagerState);

namespace {

std::array<engine::Event<>, 6> resets;

}  // namespace

engine::Event<>& UIManagerState::OnReset(SharedElement element) {
    return resets.at(static_cast<size_t>(element));
}

bool UIManagerState::IsGameScene(const std::string& scene) {
    const std::string prefix = scene.substr(0, scene.find('_'));
    return !IsRootScene(scene) && GameManagementInterface::GetGameFromScenePrefix(prefix) != Game::Null;
}

void UIManagerState::Describe(engine::Fields& fields) { fields("uiContainerObject", uiContainerObject); }

void UIManagerState::OnWake() { engine::TheWorld().KeepAcrossScenes(Object()); }

void UIManagerState::OnEnable() {
    instance = this;
    Listen(engine::TheScenes().OnLoaded, &UIManagerState::OnSceneLoaded);
    // The first game may have opened before this object existed.
    OnSceneLoaded(engine::TheScenes().Active(), engine::SceneMode::Replace);
}

void UIManagerState::OnSceneLoaded(const std::string& scene, engine::SceneMode mode) {
    if (mode == engine::SceneMode::Add) return;
    if (IsGameScene(scene))
        GameWasLoaded();
    else
        DisableUIObjects();
}

engine::Routine UIManagerState::OnGameWasLoaded() {
    co_await engine::NextFrame();
    engine::log::Info("On Game Was Loaded");
    EnableUIObjects();
    Reset();
    OnGameLoaded.Raise();
}

void UIManagerState::Reset() {
    if (AlertPanel::instance) AlertPanel::instance->Reset();
    for (const engine::Event<>& reset : resets) reset.Raise();
}

}  // namespace casino
