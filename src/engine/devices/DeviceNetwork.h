// Whether the device has a network at all. Whoever wants to see the app offline pulls the plug here.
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
