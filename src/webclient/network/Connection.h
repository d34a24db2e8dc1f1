// Whether the operator's service can be reached. The device's word is not enough: the service is asked, every
// five seconds while it answers and twice a second while it does not.
#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/scene/Scenes.h"

namespace casino {

class Connection : public engine::Component {
public:
    static inline engine::Ref<Connection> instance;

    // The state has changed, or a scene has loaded and may not know it.
    static inline engine::Event<bool> onNetworkStateChange;

    // Whether the device has a network at all.
    static bool IsNetworkReachable();
    // Whether the service answered when it was last asked.
    static bool IsConnected();
    // Whether it did not. Until the first check of the run has ended nobody is offline, and nobody is told
    // so.
    static bool IsOffline();

    static void Initialise();
    // Asks now, unless a question is on its way. The answer can sign the player in again.
    static void CheckNetwork(bool attemptLoginOnSuccess);
    // The same, for a routine that waits for the answer: co_await Connection::PollNetwork().Ended()
    static engine::RunningRoutine PollNetwork();

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void Ping();
    void OnPingEnded(bool success);
    void OnPingSuccess();
    void OnPingFailed();
    void Announce(bool isConnected);
    void CheckAgainIn(double seconds, bool attemptLogin);
    void OnSceneLoad(const std::string& scene, engine::SceneMode mode);
    engine::Routine WaitForCheck();

    bool isTestingConnection = false;
    bool attemptLogin = false;
    int attemptsLeft = 0;
    double giveUpAt = 0;
    engine::DelayedCall nextCheck;

    bool initialConnectionComplete = false;
    std::optional<bool> lastPingState;  // none before the first check has ended
    bool lastConnectionState = false;   // as it was last told
};

}  // namespace casino
