// Leads from the start-up scene to the lobby.
#pragma once

#include "engine/core/Component.h"

namespace casino {

class LoadSceneManager : public engine::Component {
protected:
    void OnStart() override { Start(StartUp()); }

private:
    engine::Routine StartUp();
    engine::Routine AskForPermissions();
};

}  // namespace casino
