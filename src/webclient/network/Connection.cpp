#include "webclient/network/Connection.h"

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceNetwork.h"
#include "foundation/App.h"
#include "foundation/messages/Messenger.h"
#include "webclient/network/APIEndpoints.h"
#include "webclient/network/NetworkRequest.h"

namespace casino {

namespace {

constexpr int tooManyRequests = 429;

}  // namespace

bool Connection::IsNetworkReachable() { return engine::TheNetwork().isPluggedIn; }

bool Connection::IsConnected() {
    if (!instance) return false;
    if (!IsNetworkReachable()) instance->lastPingState = false;
    return instance->lastPingState.value_or(false);
}

bool Connection::IsOffline() { return !IsConnected() && (!instance || instance->lastPingState); }

bool Connection::MayBeBack() { return instance && IsOffline() && IsNetworkReachable(); }

void Connection::LookAgain(std::function<void()> goOn, engine::Component* asker) {
    if (!MayBeBack()) return goOn();
    (asker ? asker : instance.Get())->Start(CheckThen(std::move(goOn)));
}

engine::Routine Connection::CheckThen(std::function<void()> goOn) {
    co_await PollNetwork().Ended();
    goOn();
}

void Connection::Initialise(engine::SceneObject& client) {
    if (!instance) client.Add<Connection>();
    CheckNetwork();
}

void Connection::OnEnable() { Listen(engine::TheScenes().OnLoaded, &Connection::OnSceneLoad); }

void Connection::CheckNetwork(bool) {
    if (instance) instance->Check(usualAttempts);
}

void Connection::Check(int attempts) {
    if (isTestingConnection) return;
    nextCheck.Cancel();
    isTestingConnection = true;
    asksTooOften = false;
    attemptsLeft = attempts;
    giveUpAt = engine::TheWorld().Now() + NetworkRequest::timeoutSeconds;
    Ping();
}

engine::RunningRoutine Connection::PollNetwork() {
    if (!instance) return {};
    if (IsOffline() && std::exchange(instance->isTestingConnection, false))
        engine::TheHttp().Cancel(instance->question);
    CheckNetwork();
    return instance->Start(instance->WaitForCheck());
}

engine::Routine Connection::WaitForCheck() {
    co_await engine::Until([this] { return !isTestingConnection; });
}

// All attempts of one check share its time. If each had its own, it would take five times as long to notice a
// service that hangs.
void Connection::Ping() {
    const double timeLeft = giveUpAt - engine::TheWorld().Now();
    if (!IsNetworkReachable() || attemptsLeft-- < 1 || timeLeft <= 0) return OnPingEnded(false);
    question = engine::TheHttp().Send(
        {.address = APIEndpoints::GetUrl(APIEndpoints::ConnectionTest),
         .timeout = timeLeft,
         .skipsQueue = true,
         .isRepeatable = true},
        [self = engine::Ref<Connection>(this)](const engine::HttpReply& reply) {
            if (!self) return;
            self->asksTooOften = reply.status == tooManyRequests;
            if (!reply.ok || !IsNetworkReachable()) return self->Ping();
            const auto answer = APIResponse::Build<SuccessValidationResponse>(reply.body);
            if (!answer.success) engine::log::Warning("Ping Server JSON error. No success field.");
            self->OnPingEnded(answer.success);
        });
}

void Connection::OnPingEnded(bool success) {
    isTestingConnection = false;
    lastPingState = success;
    if (success)
        OnPingSuccess();
    else
        OnPingFailed();
}

void Connection::OnPingSuccess() {
    CheckAgainIn(5);
    if (!std::exchange(initialConnectionComplete, true)) onFirstAnswer.Raise();
    Announce(true);
    onAnswer.Raise();
}

void Connection::OnPingFailed() {
    // A limit that counts what it refuses would never let the app in again if it asked more often than usual.
    if (asksTooOften)
        CheckAgainIn(5, 1);
    else
        CheckAgainIn(initialConnectionComplete ? 0.5 : 1);
    Announce(false);
}

void Connection::Announce(bool isConnected) {
    Messenger::Broadcast<MessengerMessageType::InternetAccessible>(isConnected);
    if (std::exchange(lastConnectionState, isConnected) == isConnected) return;
    engine::log::Info("The app is {}", isConnected ? "online" : "offline");
    onNetworkStateChange.Raise(isConnected);
}

void Connection::CheckAgainIn(double seconds, int attempts) {
    nextCheck.Cancel();
    nextCheck = After(seconds, [this, attempts] { Check(attempts); });
}

void Connection::OnSceneLoad(const std::string& scene, engine::SceneMode) {
    if (scene == App::GetScene(App::Scenes::Init) || scene == App::GetScene(App::Scenes::MemoryFlush)) return;
    onNetworkStateChange.Raise(IsConnected());
    Messenger::Broadcast<MessengerMessageType::InternetAccessible>(IsConnected());
}

}  // namespace casino
