// Takes a player who has left a game waiting for an hour back to the lobby, and says so there.
#pragma once

#include <string>

#include "engine/core/Component.h"
#include "engine/scene/Scenes.h"

namespace casino {

class IdleManager : public engine::Component {
public:
    static inline engine::Ref<IdleManager> instance;

    // Games call these: the first when they wait for the player to begin a round, the second when a round is
    // being played.
    static void StartTimer();
    static void CeaseTimer();

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void OnSceneLoaded(const std::string& scene, engine::SceneMode mode);
    void ReturnToLobby();
    void TellWhy();

    engine::DelayedCall timeout;
    bool wasIdle = false;
};

}  // namespace casino
