#include "engine/WindowEvents.h"

#include "engine/devices/DeviceBrowser.h"
#include "engine/devices/DeviceGallery.h"
#include "engine/devices/DeviceLife.h"
#include "engine/draw/Window.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"

namespace engine {

namespace {

std::string KeyName(const SDL_Keysym& key) {
    // On a layout with letters of its own, such as the Russian one, a command goes by the key's position.
    const bool isForeign = key.sym >= 0x80 && !(key.sym & SDLK_SCANCODE_MASK);
    std::string name =
        isForeign && (key.mod & KMOD_CTRL) ? SDL_GetScancodeName(key.scancode) : SDL_GetKeyName(key.sym);
    if (name.size() == 1) name[0] = static_cast<char>(std::tolower(name[0]));
    if (key.mod & KMOD_CTRL) name = "Ctrl+" + name;
    if ((key.mod & KMOD_SHIFT) && name.size() > 1) name = "Shift+" + name;
    // The desktop's own, such as Alt+Return for the full screen. The right Alt key writes letters.
    if (key.mod & (KMOD_LALT | KMOD_GUI)) name = "Alt+" + name;
    return name;
}

}  // namespace

bool TakeWindowEvents(Window& window, Input& input, const std::function<int(SDL_Event*)>& next) {
    const auto toScreen = [&](int x, int y) {
        return window.ToLogical({static_cast<float>(x), static_cast<float>(y)});
    };
    bool isCommand = false;
    // A fast mouse reports a hundred positions in a frame. Only the last one before any other event counts.
    std::optional<Vec2> mouse;
    const auto moveMouse = [&] {
        if (mouse) input.Move(*std::exchange(mouse, std::nullopt));
    };
    SDL_Event event;
    while (next(&event)) {
        if (event.type != SDL_MOUSEMOTION) moveMouse();
        switch (event.type) {
            case SDL_QUIT:
                DeviceLife::OnPause.Raise();
                return false;
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT)
                    input.Press(toScreen(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                mouse = toScreen(event.motion.x, event.motion.y);
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    input.Release(toScreen(event.button.x, event.button.y));
                break;
            case SDL_MOUSEWHEEL:
                input.Wheel(toScreen(event.wheel.mouseX, event.wheel.mouseY),
                            {event.wheel.preciseX, event.wheel.preciseY});
                break;
            case SDL_MULTIGESTURE:
                // SDL counts in parts of the window, and does not tell how the fingers lie.
                if (const Vec2 size = window.LogicalSize(); event.mgesture.numFingers == 2)
                    input.Pinch(event.mgesture.dDist * (size.x + size.y) / 2);
                break;
            case SDL_KEYDOWN:
                isCommand = event.key.keysym.mod & KMOD_CTRL;
                // Holding Return down presses a button only once.
                if (const std::string name = KeyName(event.key.keysym);
                    !event.key.repeat || !IsPressKey(name))
                    input.Key(name);
                break;
            case SDL_TEXTINPUT:
                // A layout with letters of its own also sends the command's letter as text, after the key.
                if (!isCommand) input.Type(event.text.text);
                break;
            case SDL_DROPFILE: {
                const std::filesystem::path file = event.drop.file;
                SDL_free(event.drop.file);
                DeviceGallery::OnFileDropped.Raise(file);
                break;
            }
            case SDL_WINDOWEVENT:
                // The release of a held button goes to another window.
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) input.Cancel();
                if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) DeviceLife::OnPause.Raise();
                // A maximised window that was minimised comes back as maximised, not as restored.
                if (event.window.event == SDL_WINDOWEVENT_RESTORED ||
                    event.window.event == SDL_WINDOWEVENT_MAXIMIZED)
                    DeviceLife::OnResume.Raise();
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) DeviceBrowser::OnFocus();
                if (event.window.event == SDL_WINDOWEVENT_EXPOSED) window.Expose();
                break;
            default:
                break;
        }
    }
    moveMouse();
    return true;
}

}  // namespace engine
