#include "webclient/network/NetworkManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(NetworkManager);

void NetworkManager::Describe(engine::Fields& fields) { fields("pollTime", pollTime); }

void NetworkManager::OnWake() {
    instance = this;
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
