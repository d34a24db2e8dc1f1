// Whether the operator's service can be reached. The device's word is not enough: the service is asked, every
// five seconds while it answers, and twice a second while it does not, unless that is too often for it.
#pragma once

#include <functional>
#include <optional>

#include "engine/core/Component.h"
#include "engine/net/Http.h"
#include "engine/scene/Scenes.h"

namespace casino {

class Connection : public engine::Component {
public:
    static inline engine::Ref<Connection> instance;

    // The state has changed, or a scene has loaded and may not know it.
    static inline engine::Event<bool> onNetworkStateChange;

    // The service has answered: for the first time in this run, and each time.
    static inline engine::Event<> onFirstAnswer, onAnswer;

    // Whether the device has a network at all.
    static bool IsNetworkReachable();
    // Whether the service answered when it was last asked.
    static bool IsConnected();
    // Whether it did not. Nobody is offline, or told so, before the first check of the run has ended.
    static bool IsOffline();
    // Whether it did not, but may by now.
    static bool MayBeBack();
    // For a press that would tell the player that they are offline: calls `goOn` at once, or after another
    // check if the connection may be back. Never calls it if the asker has gone meanwhile.
    static void LookAgain(std::function<void()> goOn, engine::Component* asker = nullptr);

    // Adds the check to the client's object.
    static void Initialise(engine::SceneObject& client);
    // Asks now, unless a question is on its way. The argument has no effect: any answer signs in whoever is
    // not signed in yet.
    static void CheckNetwork(bool attemptLoginOnSuccess = true);
    // The same, for a routine that waits for the answer with `co_await Connection::PollNetwork().Ended()`.
    // While the player is offline, a question on its way is asked again, since it may have been lost.
    static engine::RunningRoutine PollNetwork();

protected:
    void OnWake() override { instance = this; }
    void OnEnable() override;

private:
    void Check(int attempts);
    void Ping();
    void OnPingEnded(bool success);
    void OnPingSuccess();
    void OnPingFailed();
    void Announce(bool isConnected);
    void CheckAgainIn(double seconds, int attempts = usualAttempts);
    void OnSceneLoad(const std::string& scene, engine::SceneMode mode);
    engine::Routine WaitForCheck();
    static engine::Routine CheckThen(std::function<void()> goOn);

    static constexpr int usualAttempts = 5;

    bool isTestingConnection = false, asksTooOften = false;
    engine::Http::Id question{};
    int attemptsLeft = 0;
    double giveUpAt = 0;
    engine::DelayedCall nextCheck;

    bool initialConnectionComplete = false;
    std::optional<bool> lastPingState;  // none before the first check has ended
    bool lastConnectionState = false;   // as it was last announced
};

}  // namespace casino
