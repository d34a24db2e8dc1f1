// What a phone's system asks its owner before an app may do it. A desktop asks nobody and allows it all; to
// see the app on a stricter device, replace these functions.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/RunState.h"

namespace engine {

struct DevicePermissions {
    enum class State : uint8_t { Denied, Granted, ShouldAsk };

    // Systems below version 23 settle everything when the app is installed.
    int sdkVersion = 0;
    std::function<State(const std::string& permission)> check = [](const std::string&) {
        return State::Granted;
    };
    // The app is told that the owner has answered, but not what the answer was.
    std::function<void(const std::vector<std::string>& permissions, std::function<void()> onAnswer)> request =
        [](const auto&, const auto& onAnswer) { onAnswer(); };
};

inline DevicePermissions& ThePermissions() { return RunState<DevicePermissions>(); }

}  // namespace engine
