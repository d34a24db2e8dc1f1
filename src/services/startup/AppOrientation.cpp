#include "services/startup/AppOrientation.h"

#include "foundation/App.h"
#include "services/loading/Loader.h"

namespace casino {

REGISTER_COMPONENT(AppOrientation);

void AppOrientation::OnEnable() {
    Listen(engine::TheScenes().OnLoaded, &AppOrientation::OnSceneLoaded);
    Listen(Loader::OnPollNetworkStart, &AppOrientation::PollNetworkStart);
}

void AppOrientation::SetLandscapeOrientation() {
    const bool isStarting = engine::TheScenes().Active() == App::InitScene();
    Now() = isStarting ? Orientation::Portrait : Orientation::LandscapeLeft;
}

void AppOrientation::SetOrientationBasedOnScene(const std::string& scene) {
    if (scene == App::MotherScene()) return;
    if (scene == App::StoreScene())
        SetPortraitOrientation();
    else
        SetLandscapeOrientation();
}

}  // namespace casino
