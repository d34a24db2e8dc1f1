// The screen: a window, or as many pixels in memory when there is none. Both are drawn by the same code and
// get the same pixels.
#pragma once

#include <chrono>
#include <functional>
#include <span>
#include <string>

#include "engine/draw/Bitmap.h"

struct SDL_Renderer;
struct SDL_Texture;
struct SDL_Window;

namespace engine {

// Where the picture lies in a window and how large it is. It is always 720 logical units high; wider windows
// show more, within the shapes that phones and tablets have, and the rest stays black.
struct ScreenShape {
    PixelArea inWindow;
    int width, height;  // in pixels drawn
    float pixelScale;   // pixels in a logical unit
    Vec2 logicalSize;

    // The narrowest shape that scenes are made for, as width to height. Chosen before the window opens.
    static constexpr float phone = 3.0f / 2, tablet = 4.0f / 3;
    static inline float narrowest = tablet;

    static ScreenShape For(int windowWidth, int windowHeight);
    // The same turned by a quarter: 720 units wide.
    static ScreenShape UprightFor(int windowWidth, int windowHeight);
};

// The shapes of the mouse pointer: a hand over what can be pressed, a caret over text fields.
enum class Pointer : uint8_t { Arrow, Hand, Caret };

class Window {
public:
    struct Options {
        std::string title;
        int width = 1280, height = 720;  // in landscape
        bool isVisible = false;
        bool isUpright = false;
        bool fitsDesktop = false;  // opens larger or smaller to suit the desktop, in the same shape
    };
    explicit Window(const Options& options);
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    Vec2 LogicalSize() const { return shape.logicalSize; }
    float PixelScale() const { return shape.pixelScale; }
    Bitmap& Pixels() { return pixels; }

    // For the title bar and the list of windows.
    void SetIcon(const Bitmap& icon);
    // Turns the window as one turns a phone, with the next FollowSize.
    void SetUpright(bool upright) { isToBeUpright = upright; }
    // Takes over the window's present size, between two frames only. True when all must be drawn again.
    bool FollowSize();
    // Shows the areas that have changed, and waits for the screen to be ready for more.
    void Present(std::span<const PixelArea> changes);
    // The window system has lost the picture: the next Present shows all of it.
    void Expose() { isExposed = true; }
    bool IsMinimised() const;

    // Call this in every frame. Every few frames it asks for the shape, and takes over one that lasts.
    void UpdatePointer(const std::function<Pointer()>& look);
    // For this long the pointer stays as it is, whatever comes under the mouse.
    void KeepPointer(std::chrono::milliseconds time);
    // From the coordinates of mouse events to logical ones.
    Vec2 ToLogical(Vec2 windowPoint) const;

    // A copy of what has been drawn last.
    Bitmap Capture() const;
    bool SavePng(const std::filesystem::path& file) const { return Capture().SavePng(file); }

    // Null without a window.
    SDL_Window* Handle() const { return window; }

private:
    using Clock = std::chrono::steady_clock;

    struct Size {
        int width = 0, height = 0;
    };

    Size WithinDesktop(Size size, float shareOfWidth) const;
    void TurnWindow();
    void SetSize(int width, int height);
    void ShowOnGraphicsCard(std::span<const PixelArea> changes);
    void ShowOnSurface(std::span<const PixelArea> changes);

    SDL_Window* window = nullptr;
    SDL_Renderer* renderer = nullptr;  // null where SDL writes the pixels itself
    SDL_Texture* texture = nullptr;
    bool isExposed = true;
    Pointer pointer = Pointer::Arrow, nextPointer = Pointer::Arrow;
    Clock::time_point pointerDue{};
    bool isUpright = false, isToBeUpright = false;
    bool isWindowUpright = false;  // the window itself turns once it no longer fills the screen
    Size sizeAcross, sizeUpright;  // the window's last sizes in landscape and upright, or its first ones
    Clock::time_point nextFrame{};
    int outputWidth = 0, outputHeight = 0;
    ScreenShape shape{};
    Bitmap pixels;
};

}  // namespace engine
