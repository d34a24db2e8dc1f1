#include "services/AppOrientation.h"

#include "foundation/App.h"
#include "services/Loader.h"

namespace casino {

void AppOrientation::OnEnable() {
    Listen(engine::TheScenes().OnLoaded, &AppOrientation::OnSceneLoaded);
    Listen(Loader::OnPollNetworkStart, &AppOrientation::PollNetworkStart);
}

void AppOrientation::SetLandscapeOrientation() {
    const bool isStarting = engine::TheScenes().Active() == App::InitScene();
    current = isStarting ? Orientation::Portrait : Orientation::LandscapeLeft;
}

void AppOrientation::SetOrientationBasedOnScene(const std::string& scene) {
    if (scene == App::MotherScene()) return;
    if (scene == App::StoreScene())
        SetPortraitOrientation();
    else
        SetLandscapeOrientation();
}

}  // namespace casino
