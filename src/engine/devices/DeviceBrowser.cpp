#include "engine/devices/DeviceBrowser.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/Engine.h"
#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/draw/Window.h"
#include "engine/net/WebAddress.h"

namespace engine {

namespace {

// In a session of its own: a browser that starts with this page must outlive the terminal of the app. Without
// LD_PRELOAD: what a game launcher loads into the app can keep a browser from starting.
bool OpenBeside(const std::string& address) {
    const char* script = R"(unset LD_PRELOAD; command -v xdg-open >/dev/null && setsid --fork xdg-open "$0")";
    const char* command[] = {"sh", "-c", script, address.c_str(), nullptr};
    pid_t process = 0;
    int status = 0;
    return posix_spawnp(&process, command[0], nullptr, nullptr, const_cast<char**>(command), environ) == 0 &&
           waitpid(process, &status, 0) == process && status == 0;
}

struct Page {
    bool wasOpened = false, isNew = false;
};

}  // namespace

std::function<bool(const std::string&)> DeviceBrowser::show = [](const std::string& address) {
    return !TheWindow().Handle() || OpenBeside(address);
};

void DeviceBrowser::OnFocus() {
    if (RunState<Page>().wasOpened) OnReturn.Raise(std::exchange(RunState<Page>().isNew, false));
}

bool DeviceBrowser::Open(const std::string& address) {
    const WebAddress page(address);
    if (page.IsValid() && show(page.Whole())) {
        log::Info("Opened {}", page.ForLog());
        RunState<Page>() = {.wasOpened = true, .isNew = true};
        return true;
    }
    log::Warning("Could not open {}", page.ForLog());
    return false;
}

}  // namespace engine
