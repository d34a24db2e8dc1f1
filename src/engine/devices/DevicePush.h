// Messages that the operator sends to the device. No network brings any to a desktop.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace engine {

struct DevicePush {
    // What the device is addressed by: a secret.
    static inline Event<const std::string&> OnTokenReceived;
    // With its sender.
    static inline Event<const std::string&> OnMessageReceived;
};

}  // namespace engine
