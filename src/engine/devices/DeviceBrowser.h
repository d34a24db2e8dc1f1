// The system's web browser, for pages that are not the app's own.
#pragma once

#include <functional>
#include <string>

namespace engine {

struct DeviceBrowser {
    // Shows a page beside the app. Anything but a web address is refused: it could start any program. False
    // when nothing was shown.
    static bool Open(const std::string& address);

    // What carries it out; without a window nobody is there to read.
    static std::function<bool(const std::string& address)> show;
};

}  // namespace engine
