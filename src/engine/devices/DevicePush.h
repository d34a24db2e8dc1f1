// Messages that the operator sends to the device. A desktop never gets any.
#pragma once

#include <string>

#include "engine/core/Event.h"

namespace engine {

struct DevicePush {
    // Carries the token by which the device is addressed: a secret.
    static inline Event<const std::string&> OnTokenReceived;
    // Carries the sender of the message.
    static inline Event<const std::string&> OnMessageReceived;
};

}  // namespace engine
