// Takes the player to one of the app's own scenes, behind the loading screen.
#pragma once

#include <functional>

#include "foundation/App.h"
#include "foundation/ports/Port.h"

namespace casino {

class SceneLoader : public Port<SceneLoader> {
public:
    // Does nothing while another load is running. The callback runs once the scene is open; if there is one,
    // the scene is loaded again even if it is the active one.
    virtual void LoadMotherScene(App::Scenes scene, std::function<void()> onLoaded = {}) = 0;
};

}  // namespace casino
