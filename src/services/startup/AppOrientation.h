// How the device is to be held. The store is made for an upright screen; the lobby takes the screen as it
// comes. A desktop window turns only for the redesigned lobby, which sees to that itself.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/core/RunState.h"
#include "engine/scene/Scenes.h"

namespace casino {

class AppOrientation : public engine::Component {
public:
    enum class Orientation : uint8_t { Portrait, LandscapeLeft };

    static inline engine::Ref<AppOrientation> instance;

    static Orientation Current() { return Now(); }
    static void SetPortraitOrientation() { Now() = Orientation::Portrait; }
    // The device stays upright while the app starts.
    static void SetLandscapeOrientation();
    static void SetOrientationBasedOnScene(const std::string& scene);

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void OnSceneLoaded(const std::string& scene, engine::SceneMode) { SetOrientationBasedOnScene(scene); }
    void PollNetworkStart() { SetLandscapeOrientation(); }

    struct Held {
        Orientation orientation = Orientation::Portrait;
    };
    static Orientation& Now() { return engine::RunState<Held>().orientation; }
};

}  // namespace casino
