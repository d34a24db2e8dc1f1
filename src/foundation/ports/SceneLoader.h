// Takes the player to one of the app's own scenes, behind the loading screen.
#pragma once

#include <functional>

#include "foundation/App.h"
#include "foundation/ports/Port.h"

namespace casino {

class SceneLoader : public Port<SceneLoader> {
public:
    // Does nothing when that scene is the active one or another load is running. The callback runs once the
    // scene is open.
    virtual void LoadMotherScene(App::Scenes scene, std::function<void()> onLoaded = {}) = 0;
};

}  // namespace casino
