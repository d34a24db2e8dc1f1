// The system's way to show a link to the player's friends. A desktop has none: there the link is copied, for
// the player to paste where they like.
#pragma once

#include <functional>
#include <string>

#include "engine/ui/Clipboard.h"

namespace engine {

struct DeviceShare {
    enum class Outcome { Shared, Copied, Failed };
    using OnDone = std::function<void(Outcome)>;

    // Empty where nothing can be shared.
    static inline std::function<void(const std::string& link, const OnDone&)> share =
        [](const std::string& link, const OnDone& onDone) {
            SetClipboardText(link);
            onDone(Outcome::Copied);
        };
};

}  // namespace engine
