// What a phone's system asks its owner before an app may do it. A desktop asks nobody and allows it all;
// whoever wants to see the app on a stricter device says so here.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace engine {

struct DevicePermissions {
    enum class State { Denied, Granted, ShouldAsk };

    // Systems below 23 settle everything when the app is installed.
    static inline int sdkVersion = 0;
    static inline std::function<State(const std::string& permission)> check = [](const std::string&) {
        return State::Granted;
    };
    // The app hears that the owner has answered, not what.
    static inline std::function<void(const std::vector<std::string>& permissions,
                                     std::function<void()> onAnswer)>
        request = [](const auto&, const auto& onAnswer) { onAnswer(); };
};

}  // namespace engine
