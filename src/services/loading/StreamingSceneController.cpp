#include "services/loading/StreamingSceneController.h"

#include "foundation/App.h"

namespace casino {

std::string StreamingSceneController::GetSceneName(AdditiveSceneType type) {
    switch (type) {
        case AdditiveSceneType::Loading:
            return "ADDITIVE_LOADING";
        case AdditiveSceneType::LMUI:
            return App::BuildOf().overlayScene;
        case AdditiveSceneType::Settings:
            return "ADDITIVE_SETTINGS";
        case AdditiveSceneType::WatchRewardedAdPrompt:
            return "ADDITIVE_WATCHREWARDEDADPROMPT";
    }
    return {};
}

engine::Routine StreamingSceneController::LoadAdditiveScene(AdditiveSceneType type,
                                                            std::function<void()> onDone) {
    const std::string name = GetSceneName(type);
    engine::SceneLoad& load = loads[name];
    // Whoever asks second waits for the same scene.
    if (load.IsDone() && !engine::TheScenes().IsOpen(name))
        load = engine::TheScenes().Load(name, engine::SceneMode::Add);
    while (!load.IsDone()) co_await engine::NextFrame();
    if (load.HasFailed()) throw std::runtime_error("The overlay " + name + " cannot be opened");
    if (onDone) onDone();
}

engine::Routine StreamingSceneController::UnloadAdditiveScene(AdditiveSceneType type,
                                                              std::function<void()> onDone) {
    const std::string name = GetSceneName(type);
    while (!loads[name].IsDone()) co_await engine::NextFrame();
    engine::TheScenes().Unload(name);
    while (engine::TheScenes().IsOpen(name)) co_await engine::NextFrame();
    if (onDone) onDone();
}

}  // namespace casino
