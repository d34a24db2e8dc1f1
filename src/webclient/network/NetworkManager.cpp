#include "webclient/network/NetworkManager.h"

#include "engine/core/Fields.h"
#include "engine/core/World.h"
#include "engine/devices/DeviceNetwork.h"
#include "engine/net/WebAddress.h"
#include "foundation/Settings.h"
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
    // A service on this very machine needs no network.
    if (!engine::WebAddress(Settings::current.service).IsThisMachine()) engine::TheNetwork().AskSystem();
    isReachable = Connection::IsNetworkReachable();
    (isReachable ? OnNetworkBecameReachable : OnNetworkBecameUnreachable).Raise();
}

}  // namespace casino
