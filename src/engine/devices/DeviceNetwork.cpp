#include "engine/devices/DeviceNetwork.h"

#include <ifaddrs.h>
#include <net/if.h>

namespace engine {

void DeviceNetwork::AskSystem() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return;
    isPluggedIn = false;
    for (const ifaddrs* one = all; one; one = one->ifa_next) {
        const int family = one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
        const bool isConnected = (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
        if (isConnected && (family == AF_INET || family == AF_INET6)) isPluggedIn = true;
    }
    freeifaddrs(all);
}

}  // namespace engine
