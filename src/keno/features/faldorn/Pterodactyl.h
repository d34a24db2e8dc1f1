// The creature that crosses the table when the player has left it alone for half a minute or more.
#pragma once

#include "engine/core/Component.h"
#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

class KenoBetNag;

class Pterodactyl : public engine::Component {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnGameStateBegins(KenoGameStateManager::GameState state);
    // Replaces one that is already running.
    void StartPterodactylTimer();
    engine::Routine PterodactylTimer();
    void PterodactylAnimationComplete(engine::SceneObject& flown);

    engine::Ref<engine::SceneObject> creature;  // flies when it is shown
    engine::Ref<KenoBetNag> betNag;             // whose banner gives way to it
    float screechAfter = 1.5f;
    engine::RunningRoutine idleTimer;
};

}  // namespace casino::keno
