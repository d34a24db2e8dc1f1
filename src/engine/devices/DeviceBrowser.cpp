#include "engine/devices/DeviceBrowser.h"

#include <SDL.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/draw/Window.h"
#include "engine/net/WebAddress.h"

namespace engine {

std::function<bool(const std::string&)> DeviceBrowser::show = [](const std::string& address) {
    return !TheWindow().Handle() || SDL_OpenURL(address.c_str()) == 0;
};

bool DeviceBrowser::Open(const std::string& address) {
    const WebAddress page(address);
    if (page.IsValid() && show(page.Whole())) {
        log::Info("Opened {}", page.ForLog());
        return true;
    }
    log::Warning("Could not open {}", page.ForLog());
    return false;
}

}  // namespace engine
