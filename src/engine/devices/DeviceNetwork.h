// Whether the device has a network at all. A desktop is taken to have one, since the service may run on the
// very same machine; whoever wants to see the app offline pulls the plug here.
#pragma once

namespace engine {

struct DeviceNetwork {
    static inline bool isPluggedIn = true;
};

}  // namespace engine
