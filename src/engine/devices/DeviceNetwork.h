// Whether the device has a network at all. To see the app offline, clear `isPluggedIn`.
#pragma once

#include "engine/core/RunState.h"

namespace engine {

struct DeviceNetwork {
    bool isPluggedIn = true;

    // Sets the flag from the system: whether anything but the loopback is up and has an address.
    void AskSystem();
};

inline DeviceNetwork& TheNetwork() { return RunState<DeviceNetwork>(); }

}  // namespace engine
