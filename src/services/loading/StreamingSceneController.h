// Screens that are scenes of their own and lie over the current one. There is never more than one of a kind.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/core/Routine.h"
#include "engine/scene/Scenes.h"

namespace casino {

class StreamingSceneController {
public:
    enum class AdditiveSceneType : uint8_t { Loading = 0, LMUI = 1, Settings = 2, WatchRewardedAdPrompt = 6 };

    static std::string GetSceneName(AdditiveSceneType type);

    // Both call back even when there was nothing to do. Loading throws when the scene cannot be opened.
    engine::Routine LoadAdditiveScene(AdditiveSceneType type, std::function<void()> onDone = {});
    engine::Routine UnloadAdditiveScene(AdditiveSceneType type, std::function<void()> onDone = {});

private:
    std::map<std::string, engine::SceneLoad> loads;
};

}  // namespace casino
