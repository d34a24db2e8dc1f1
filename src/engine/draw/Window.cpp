#include "engine/draw/Window.h"

#include <csignal>
#include <thread>

#include <SDL.h>
#include <SDL_opengl.h>

namespace engine {

namespace {

constexpr float logicalHeight = 720;
constexpr float widest = 20.0f / 9;
// Finer screens get an enlarged picture: more pixels would take time to draw, and nobody would see them.
constexpr int mostPixelsHigh = 1440;
// Between two frames where the screen does not set the pace.
constexpr std::chrono::microseconds frameLength{16'667};
// Some drivers do not wait for the screen either.
constexpr std::chrono::microseconds shortestFrame{4'100};
// Between two looks at what lies under the mouse: each goes through all objects.
constexpr std::chrono::milliseconds pointerInterval{60};

// On Wayland, SDL 2.26 crashes when it is to show a hand and no theme of pointers is installed.
bool CanShowHand() {
    return SDL_VERSION_ATLEAST(2, 32, 0) || SDL_GetCurrentVideoDriver() != std::string_view("wayland");
}

// Whether SDL can write the window's pixels without a renderer. It can on X11 only, and not where a colour
// has ten bits. The screen of another computer, which DISPLAY names before its colon, refuses the shared
// memory that SDL asks for, and that would end the app.
bool CanWritePixels(SDL_Window* window) {
    const char* display = std::getenv("DISPLAY");
    return SDL_GetCurrentVideoDriver() == std::string_view("x11") && display && *display == ':' &&
           SDL_GetWindowPixelFormat(window) != SDL_PIXELFORMAT_UNKNOWN;
}

// Many virtual machines and remote desktops have a graphics card that cannot draw. Only a renderer can tell.
bool IsEmulated() {
    const auto getString = reinterpret_cast<decltype(&glGetString)>(SDL_GL_GetProcAddress("glGetString"));
    const auto* name = getString ? reinterpret_cast<const char*>(getString(GL_RENDERER)) : nullptr;
    return name && std::strstr(name, "llvmpipe");
}

// Null where SDL is to write the pixels itself: an emulated renderer takes half a second to start, and draws
// the whole window for each change.
SDL_Renderer* StartRenderer(SDL_Window* window) {
    const bool canWritePixels = CanWritePixels(window);
    std::error_code ignored;
    if (canWritePixels && !std::filesystem::exists("/dev/dri", ignored)) return nullptr;
    SDL_Renderer* renderer =
        SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED | SDL_RENDERER_PRESENTVSYNC);
    if (renderer && canWritePixels && IsEmulated()) SDL_DestroyRenderer(std::exchange(renderer, nullptr));
    return renderer;
}

SDL_Rect ToSdlRect(const PixelArea& area) { return {area.left, area.top, area.Width(), area.Height()}; }

[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
}

// False without a screen.
bool StartVideo() {
    // On Wayland a window can lack its title bar, and is too small on a desktop that enlarges everything.
    // Without a display SDL would draw where nobody looks. Whoever sets SDL_VIDEODRIVER still gets what they
    // ask for.
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland");
    // An open app must not keep the desktop from locking, nor KDE from drawing shadows and previews.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    // Without it SDL 2.26 shows no window on a Wayland kiosk.
    SDL_SetHint(SDL_HINT_VIDEO_WAYLAND_PREFER_LIBDECOR, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) return true;
    // Without a monitor, as on some computers that are used from afar, SDL 2.26 fails if it asks for monitors.
    SDL_SetHint(SDL_HINT_VIDEO_X11_XRANDR, "0");
    return SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
}

// Xlib ends the app when the screen refuses a request: because OpenGL does not start, a monitor was switched
// off again at once, or a window that had asked for copied text is gone. SDL can do without the answers.
void IgnoreRefusals(bool ignored) {
    using Handler = int (*)(void* display, void* error);
    const auto set = reinterpret_cast<Handler (*)(Handler)>(
        SDL_LoadFunction(SDL_LoadObject("libX11.so.6"), "XSetErrorHandler"));
    if (set) set(ignored ? [](void*, void*) { return 0; } : Handler{});
}

// The area of the desktop on which the window is or will open.
SDL_Rect DesktopOf(SDL_Window* window) {
    const int display = window ? SDL_GetWindowDisplayIndex(window) : 0;
    SDL_Rect whole{.x = 0, .y = 0, .w = 1 << 14, .h = 1 << 14};
    SDL_GetDisplayBounds(display, &whole);
    SDL_Rect usable = whole;
    SDL_GetDisplayUsableBounds(display, &usable);
    // GNOME names one area for all monitors together, and that can miss most of one, or all.
    return usable.h < whole.h * 3 / 4 ? whole : usable;
}

// The window's left edge at its next width. A window at one side or in the middle of the desktop stays there.
int NextLeft(int left, int start, int room, int nextRoom) {
    if (room <= 0) return start + nextRoom / 2;
    return start + int(std::lround(float(std::clamp(left - start, 0, room)) * nextRoom / room));
}

// False when the window keeps its size, because the window manager tiles the screen.
bool TryResize(SDL_Window* window, int width, int height) {
    // SDL waits 100 milliseconds for the new size, and then assumes that the window has it all the same. A
    // busy desktop may take longer.
    for (int tries = 0; tries < 3; ++tries) {
        const auto start = SDL_GetTicks64();
        SDL_SetWindowSize(window, width, height);
        if (SDL_GetTicks64() - start < 100) return true;
    }
    return false;
}

// Maximised, in full screen or at one side of it, a window keeps its size whatever SDL is told, but SDL would
// believe it had the new one. SDL knows only of the first of these states, and forgets it when the window has
// been minimised.
bool FillsScreen(SDL_Window* window) {
    if (SDL_GetWindowFlags(window) & SDL_WINDOW_MAXIMIZED) return true;
    int height = 0, top = 0, bottom = 0;
    SDL_GetWindowSize(window, nullptr, &height);
    SDL_GetWindowBordersSize(window, &top, nullptr, &bottom, nullptr);
    const int borders = top + bottom, room = DesktopOf(window).h;
    // In full screen there are no borders, and panels of the desktop are covered.
    return height + borders == room || (borders == 0 && height > room);
}

}  // namespace

ScreenShape ScreenShape::For(int windowWidth, int windowHeight) {
    windowWidth = std::max(windowWidth, 16);
    windowHeight = std::max(windowHeight, 12);
    const float aspect = std::clamp(float(windowWidth) / windowHeight, narrowest, widest);
    const int width = std::min(windowWidth, static_cast<int>(std::lround(windowHeight * aspect)));
    const int height = std::min(windowHeight, static_cast<int>(std::lround(windowWidth / aspect)));
    ScreenShape shape;
    const int left = (windowWidth - width) / 2, top = (windowHeight - height) / 2;
    shape.inWindow = {left, top, left + width, top + height};
    shape.height = std::min(height, mostPixelsHigh);
    shape.width = static_cast<int>(std::lround(float(width) * shape.height / height));
    shape.pixelScale = shape.height / logicalHeight;
    shape.logicalSize = {shape.width / shape.pixelScale, logicalHeight};
    return shape;
}

ScreenShape ScreenShape::UprightFor(int windowWidth, int windowHeight) {
    const ScreenShape across = For(windowHeight, windowWidth);
    const PixelArea& area = across.inWindow;
    return {.inWindow = {area.top, area.left, area.bottom, area.right},
            .width = across.height,
            .height = across.width,
            .pixelScale = across.pixelScale,
            .logicalSize = {across.logicalSize.y, across.logicalSize.x}};
}

Window::Window(const Options& options) {
    isToBeUpright = isWindowUpright = options.isUpright;
    if (!options.isVisible) {
        SetSize(options.width, options.height);
        return;
    }
    // Desktops list and group windows by this name, not by the title; SDL would take the program's.
    setenv("SDL_VIDEO_X11_WMCLASS", options.title.c_str(), 0);
    if (!StartVideo()) throw std::runtime_error("There is no screen to open a window on");
    // Closing the terminal asks the app to end, as Ctrl+C does; under nohup it goes on. SDL knows only SIGINT
    // and SIGTERM.
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    // The desktop's mixer keeps volumes by this name: muting keno must not mute poker.
    SDL_SetHint(SDL_HINT_APP_NAME, options.title.c_str());
    // The click that brings the window to the front also presses what it meets.
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
    int height = options.height;
    // SDL does not say by how much a desktop with fine pixels enlarges everything.
    if (options.fitsDesktop) height = std::max(height, DesktopOf(window).h / 2);
    sizeAcross = {options.width * height / options.height, height};
    sizeUpright = {height, sizeAcross.width};
    Size size = isWindowUpright ? sizeUpright : sizeAcross;
    // GNOME maximises what opens on more than four fifths of the desktop.
    if (options.fitsDesktop || isWindowUpright) size = WithinDesktop(size, 0.85f);
    window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              size.width, size.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("Cannot open a window");
    IgnoreRefusals(true);
    renderer = StartRenderer(window);
    if (!renderer) {
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
        // The app has to end where the screen refuses the shared memory that SDL asks for: its window would
        // stay black.
        IgnoreRefusals(false);
        SDL_GetWindowSurface(window);
        IgnoreRefusals(true);
    }
    FollowSize();
}

Window::~Window() {
    if (!window) return;
    if (renderer) SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetIcon(const Bitmap& icon) {
    if (!window || icon.IsEmpty()) return;
    // The window system wants colours that are not multiplied by their alpha. That matters only at the edge.
    auto* pixels = const_cast<uint32_t*>(icon.Row(0));
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(pixels, icon.Width(), icon.Height(), 32,
                                                              icon.Width() * 4, SDL_PIXELFORMAT_ARGB8888);
    SDL_SetWindowIcon(window, surface);
    SDL_FreeSurface(surface);
}

void Window::SetSize(int width, int height) {
    outputWidth = width;
    outputHeight = height;
    shape = isUpright ? ScreenShape::UprightFor(width, height) : ScreenShape::For(width, height);
    if (pixels.Area() != PixelArea{0, 0, shape.width, shape.height}) pixels.Reset(shape.width, shape.height);
    isExposed = true;
}

// That size, or the largest of the same shape that fits on the desktop. A tenth of the desktop's height is
// left to the title bar.
Window::Size Window::WithinDesktop(Size size, float shareOfWidth) const {
    const SDL_Rect desktop = DesktopOf(window);
    const float scale =
        std::min({1.0f, float(desktop.w) * shareOfWidth / size.width, float(desktop.h) * 0.9f / size.height});
    return {int(std::lround(size.width * scale)), int(std::lround(size.height * scale))};
}

void Window::TurnWindow() {
    const Size next = WithinDesktop(isUpright ? sizeUpright : sizeAcross, 1);
    const SDL_Rect desktop = DesktopOf(window);
    Size now;
    int left = 0, top = 0, titleBar = 0;
    SDL_GetWindowSize(window, &now.width, &now.height);
    SDL_GetWindowPosition(window, &left, &top);
    SDL_GetWindowBordersSize(window, &titleBar, nullptr, nullptr, nullptr);
    if (TryResize(window, next.width, next.height)) {
        (isWindowUpright ? sizeUpright : sizeAcross) = now;
        left = NextLeft(left, desktop.x, desktop.w - now.width, desktop.w - next.width);
        // About its middle, as far as there is room.
        top = std::min(top + (now.height - next.height) / 2, desktop.y + desktop.h - next.height);
        SDL_SetWindowPosition(window, left, std::max(top, desktop.y + titleBar));
    } else {
        SDL_SetWindowSize(window, now.width, now.height);
    }
    isWindowUpright = isUpright;
}

bool Window::FollowSize() {
    const bool turns = std::exchange(isUpright, isToBeUpright) != isToBeUpright;
    if (!window) {
        if (turns) SetSize(outputHeight, outputWidth);
        return turns;
    }
    if (isWindowUpright != isUpright && !FillsScreen(window)) TurnWindow();
    int width = 0, height = 0;
    SDL_GetWindowSizeInPixels(window, &width, &height);
    if (!turns && width == outputWidth && height == outputHeight) return false;
    SetSize(width, height);
    if (!renderer) return true;
    if (texture) SDL_DestroyTexture(texture);
    texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, shape.width,
                                shape.height);
    if (!texture) Fail("Cannot draw in the window");
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return true;
}

bool Window::IsMinimised() const {
    return window && (SDL_GetWindowFlags(window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN));
}

void Window::ShowOnGraphicsCard(std::span<const PixelArea> changes) {
    for (const PixelArea& area : changes) {
        const SDL_Rect rect = ToSdlRect(area);
        SDL_UpdateTexture(texture, &rect, pixels.Row(area.top) + area.left, shape.width * 4);
    }
    const SDL_Rect place = ToSdlRect(shape.inWindow);
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    SDL_RenderCopy(renderer, texture, nullptr, &place);
    SDL_RenderPresent(renderer);
}

void Window::ShowOnSurface(std::span<const PixelArea> changes) {
    SDL_Surface* screen = SDL_GetWindowSurface(window);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> picture(
        SDL_CreateRGBSurfaceWithFormatFrom(pixels.Row(0), shape.width, shape.height, 32, shape.width * 4,
                                           SDL_PIXELFORMAT_RGB888),
        SDL_FreeSurface);
    if (!screen || !picture) Fail("Cannot draw in the window");
    if (isExposed || shape.inWindow.Height() != shape.height) {
        SDL_Rect place = ToSdlRect(shape.inWindow);
        SDL_FillRect(screen, nullptr, 0);
        SDL_BlitScaled(picture.get(), nullptr, screen, &place);
        SDL_UpdateWindowSurface(window);
        return;
    }
    std::vector<SDL_Rect> places;
    for (const PixelArea& area : changes) {
        const SDL_Rect from = ToSdlRect(area);
        places.push_back({from.x + shape.inWindow.left, from.y + shape.inWindow.top, from.w, from.h});
        SDL_BlitSurface(picture.get(), &from, screen, &places.back());
    }
    SDL_UpdateWindowSurfaceRects(window, places.data(), static_cast<int>(places.size()));
}

void Window::Present(std::span<const PixelArea> changes) {
    if (!window) return;
    const PixelArea all = pixels.Area();
    if (isExposed) changes = {&all, 1};
    if (!changes.empty()) renderer ? ShowOnGraphicsCard(changes) : ShowOnSurface(changes);
    isExposed = false;
    // A graphics card has waited for the screen already.
    const auto due = renderer && !changes.empty() ? nextFrame - frameLength + shortestFrame : nextFrame;
    std::this_thread::sleep_until(due);
    nextFrame = std::max(due, Clock::now() - frameLength) + frameLength;
}

void Window::UpdatePointer(const std::function<Pointer()>& look) {
    if (!window || Clock::now() < pointerDue) return;
    pointerDue = Clock::now() + pointerInterval;
    const Pointer shape = look();
    // Two looks have to agree: a button may show for a frame only, and the mouse crosses the gaps between others.
    if (std::exchange(nextPointer, shape) != shape || pointer == shape) return;
    pointer = shape;
    SDL_Cursor* const before = SDL_GetCursor();
    SDL_SetCursor(SDL_CreateSystemCursor(shape == Pointer::Hand && CanShowHand() ? SDL_SYSTEM_CURSOR_HAND
                                         : shape == Pointer::Caret               ? SDL_SYSTEM_CURSOR_IBEAM
                                                                                 : SDL_SYSTEM_CURSOR_ARROW));
    SDL_FreeCursor(before);
}

void Window::KeepPointer(std::chrono::milliseconds time) {
    nextPointer = pointer;
    pointerDue = Clock::now() + time;
}

Vec2 Window::ToLogical(Vec2 windowPoint) const {
    // Mouse events count in the window's own units, which are larger than pixels on fine screens.
    int width = outputWidth, height = outputHeight;
    if (window) SDL_GetWindowSize(window, &width, &height);
    const Vec2 pixel = windowPoint * Vec2{float(outputWidth) / std::max(1, width),
                                          float(outputHeight) / std::max(1, height)};
    const Vec2 corner{float(shape.inWindow.left), float(shape.inWindow.top)};
    return (pixel - corner) * (shape.logicalSize.y / shape.inWindow.Height());
}

Bitmap Window::Capture() const {
    Bitmap copy = pixels;
    copy.DetectOpaque();
    return copy;
}

}  // namespace engine
