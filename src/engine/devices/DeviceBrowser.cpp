#include "engine/devices/DeviceBrowser.h"

#include <ranges>

#include <SDL.h>
#include <unistd.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/draw/Window.h"
#include "engine/net/WebAddress.h"

namespace engine {

namespace {

// SDL does not say when the program that it hands pages to is missing.
bool IsInstalled(const std::string& program) {
    const char* path = std::getenv("PATH");
    for (const auto folder : std::views::split(std::string_view(path ? path : ""), ':'))
        if (access((std::string(folder.begin(), folder.end()) + "/" + program).c_str(), X_OK) == 0)
            return true;
    return false;
}

struct Page {
    bool isOpen = false;
};

}  // namespace

std::function<bool(const std::string&)> DeviceBrowser::show = [](const std::string& address) {
    return !TheWindow().Handle() || (IsInstalled("xdg-open") && SDL_OpenURL(address.c_str()) == 0);
};

void DeviceBrowser::OnFocus() {
    if (std::exchange(RunState<Page>().isOpen, false)) OnReturn.Raise();
}

bool DeviceBrowser::Open(const std::string& address) {
    const WebAddress page(address);
    if (page.IsValid() && show(page.Whole())) {
        log::Info("Opened {}", page.ForLog());
        RunState<Page>().isOpen = true;
        return true;
    }
    log::Warning("Could not open {}", page.ForLog());
    return false;
}

}  // namespace engine
