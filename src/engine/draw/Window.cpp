#include "engine/draw/Window.h"

#include <thread>

#include <SDL.h>

namespace engine {

namespace {

constexpr float logicalHeight = 720;
constexpr float narrowest = 4.0f / 3, widest = 20.0f / 9;
// Finer screens get an enlarged picture: drawing more pixels would cost time that nobody sees.
constexpr int mostPixelsHigh = 1440;
// Between two frames where the screen does not set the pace.
constexpr std::chrono::microseconds frameLength{16'667};

// Without a graphics card a renderer that wants one is emulated, and half a second passes before it starts.
bool HasGraphicsCard() {
    std::error_code ignored;
    return std::filesystem::exists("/dev/dri", ignored);
}

[[noreturn]] void Fail(const char* what) {
    throw std::runtime_error(fmt::format("{}: {}", what, SDL_GetError()));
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

Window::Window(const Options& options) {
    if (!options.isVisible) {
        SetSize(options.width, options.height);
        return;
    }
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Fail("There is no screen to open a window on");
    window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                              options.width, options.height, SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!window) Fail("Cannot open a window");
    waitsForScreen = HasGraphicsCard();
    if (!waitsForScreen) {
        SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
    }
    renderer = SDL_CreateRenderer(window, -1, waitsForScreen ? SDL_RENDERER_PRESENTVSYNC : 0);
    if (!renderer) Fail("Cannot draw in the window");
    FollowSize();
}

Window::~Window() {
    if (!window) return;
    SDL_DestroyTexture(texture);
    SDL_DestroyRenderer(renderer);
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
    shape = ScreenShape::For(width, height);
    pixels.Reset(shape.width, shape.height);
}

void Window::FollowSize() {
    int width = 0, height = 0;
    if (!window || SDL_GetRendererOutputSize(renderer, &width, &height) != 0) return;
    if (width == outputWidth && height == outputHeight) return;
    SetSize(width, height);
    SDL_DestroyTexture(texture);
    texture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGB888, SDL_TEXTUREACCESS_STREAMING, shape.width,
                                shape.height);
    if (!texture) Fail("Cannot draw in the window");
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
}

void Window::Present() {
    if (!window) return;
    SDL_UpdateTexture(texture, nullptr, pixels.Row(0), shape.width * 4);
    const SDL_Rect place{shape.inWindow.left, shape.inWindow.top, shape.inWindow.Width(),
                         shape.inWindow.Height()};
    SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255);
    SDL_RenderClear(renderer);
    SDL_RenderCopy(renderer, texture, nullptr, &place);
    SDL_RenderPresent(renderer);
    if (waitsForScreen) return;
    std::this_thread::sleep_until(nextFrame);
    nextFrame = std::max(nextFrame, Clock::now() - frameLength) + frameLength;
}

Vec2 Window::ToLogical(Vec2 windowPoint) const {
    // Mouse events count in the window's own units, which are larger than pixels on fine screens.
    int width = outputWidth, height = outputHeight;
    if (window) SDL_GetWindowSize(window, &width, &height);
    const Vec2 pixel = windowPoint * Vec2{float(outputWidth) / std::max(1, width),
                                          float(outputHeight) / std::max(1, height)};
    const Vec2 corner{float(shape.inWindow.left), float(shape.inWindow.top)};
    return (pixel - corner) * (logicalHeight / shape.inWindow.Height());
}

Bitmap Window::Capture() const {
    Bitmap copy = pixels;
    copy.DetectOpaque();
    return copy;
}

}  // namespace engine
