#include "services/IdleManager.h"

#include "foundation/Counted.h"
#include "foundation/dialogs/UIManagerState.h"
#include "foundation/ports/Alerts.h"
#include "services/loading/Loader.h"
#include "webclient/PublicConstants.h"

namespace casino {

REGISTER_COMPONENT(IdleManager);

namespace {

// The app's own scenes, and those from which a game's family is chosen.
bool IsExempt(const std::string& scene) {
    return App::IsMotherScene(App::IndexOfScene(scene)) || UIManagerState::IsRootScene(scene);
}

std::string TimeoutText() {
    constexpr int seconds = PublicConstants::IdleTimeout;
    if (seconds >= 3600) return Counted(seconds / 3600, "hour");
    if (seconds >= 60) return Counted(seconds / 60, "minute");
    return Counted(seconds, "second");
}

}  // namespace

void IdleManager::OnEnable() { Listen(engine::TheScenes().OnLoaded, &IdleManager::OnSceneLoaded); }

void IdleManager::OnSceneLoaded(const std::string& scene, engine::SceneMode mode) {
    if (mode == engine::SceneMode::Add) return;
    if (!IsExempt(scene)) return StartTimer();
    CeaseTimer();
    if (scene == App::MotherScene() && std::exchange(wasIdle, false)) After(1, [this] { TellWhy(); });
}

void IdleManager::StartTimer() {
    CeaseTimer();
    if (instance)
        instance->timeout = instance->After(PublicConstants::IdleTimeout, [] { instance->ReturnToLobby(); });
}

void IdleManager::CeaseTimer() {
    if (instance) instance->timeout.Cancel();
}

void IdleManager::ReturnToLobby() {
    // The partner build stands in a showroom.
    if (App::IsOrmund()) return;
    wasIdle = true;
    if (Loader::instance) Loader::instance->LoadMotherScene(App::Scenes::Mother);
}

void IdleManager::TellWhy() {
    if (Alerts::instance)
        Alerts::instance->ShowAlert(
            fmt::format("You have been returned to the main menu as you were idle for more than {}.",
                        TimeoutText()),
            false);
}

}  // namespace casino
