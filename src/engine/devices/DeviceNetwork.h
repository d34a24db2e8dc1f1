// Whether the device has a network at all. A desktop is taken to have one, since the service may run on the
// very same machine; whoever wants to see the app offline pulls the plug here.
#pragma once

#include "engine/core/RunState.h"

namespace engine {

struct DeviceNetwork {
    bool isPluggedIn = true;
};

inline DeviceNetwork& TheNetwork() { return RunState<DeviceNetwork>(); }

}  // namespace engine
