#include "webclient/NetworkManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "webclient/Connection.h"

namespace casino {

void NetworkManager::Describe(engine::Fields& fields) { fields("pollTime", pollTime); }

void NetworkManager::OnWake() {
    Instance = this;
    engine::TheWorld().KeepAcrossScenes(Object());
}

void NetworkManager::OnStart() {
    Every(0, pollTime, [this] { PollNetwork(); });
}

void NetworkManager::PollNetwork() {
    isReachable = Connection::IsNetworkReachable();
    (isReachable ? OnNetworkBecameReachable : OnNetworkBecameUnreachable).Raise();
}

}  // namespace casino
