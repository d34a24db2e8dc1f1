// The system's web browser, for pages that are not the app's own.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Event.h"

namespace engine {

struct DeviceBrowser {
    // Shows a page beside the app. Anything but a web address is refused: it could start any program. False
    // when nothing was shown.
    static bool Open(const std::string& address);
    // The player has come back to the app's window after such a page was opened: for the first time, or again.
    // They may look back before they are done there.
    static inline Event<bool> OnReturn;  // isFirst
    // To be called when the window has the focus again.
    static void OnFocus();

    // Shows a "market:" link in the device's store app. False where there is none, as on a desktop.
    static bool OpenInStoreApp(const std::string& link) { return storeApp && storeApp(link); }
    static inline std::function<bool(const std::string& link)> storeApp;

    // Shows the page. Without a window, where nobody could read it, it does nothing and returns true.
    static std::function<bool(const std::string& address)> show;
};

}  // namespace engine
