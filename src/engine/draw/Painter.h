// Draws a frame: pictures, texts and plain areas, one above the other.
#pragma once

#include <functional>
#include <vector>

#include "engine/draw/DrawList.h"
#include "engine/draw/Pictures.h"

namespace engine {

class Fonts;
class TextBlock;
class Window;

// What to do when the picture's shape differs from its place.
enum class Fit : uint8_t {
    Stretch,
    Inside,  // whole, in the middle of its place
    Cover,   // fills its place; what would stick out is not made
};

// Where a gauge begins to fill. Clock fills like the hand of a clock, from twelve.
enum class FillFrom : uint8_t { Left, Right, Top, Bottom, Clock };

struct PictureStyle {
    Color tint = white;
    Fit fit = Fit::Stretch;
    FillFrom fillFrom = FillFrom::Left;
    float fill = 1;     // how much of the picture shows, 0 to 1
    Borders borders{};  // for a stretched picture that does not name its own
    bool mirrorX = false, mirrorY = false;

    bool operator==(const PictureStyle&) const = default;
};

// All positions are in the units of the current transform, which leads to logical units of the screen.
class Painter {
public:
    Painter(Window& window, Pictures& pictures, Fonts& fonts);

    void Begin();
    void SetTransform(const Matrix& toScreen) { transform = toScreen; }
    // From 0, invisible, to 1.
    void SetAlpha(float newAlpha) { alpha = newAlpha; }
    // Until the matching PopClip nothing shows outside the area, nor outside the ones pushed before.
    void PushClip(const Rect& area);
    void PopClip();
    bool IsVisible(const Rect& area) const;

    void DrawPicture(const PictureRef& picture, const Rect& place, const PictureStyle& style = {});
    void DrawText(TextBlock& text, const Rect& place);
    void FillRect(const Rect& area, Color color);

    // Makes the pixels that DrawPicture will need; without a place, makes them at the picture's own size,
    // unless it has some already.
    void PreparePicture(const PictureRef& picture, const Rect& place, const PictureStyle& style);
    void PreparePicture(const PictureRef& picture);

    // Puts what has been drawn so far into the window's pixels, where it differs from what is there.
    std::span<const PixelArea> Compose();
    // The next Compose draws all pixels.
    void Invalidate() { list.Invalidate(); }
    // Composes the frame and shows it.
    void Finish();
    // What `draw` draws, as a picture of its own that is never shown on the screen.
    Bitmap Photograph(const std::function<void()>& draw);
    uint32_t FrameCount() const { return frame; }

    Fonts& GetFonts() { return fonts; }

private:
    Matrix ToPixels() const;
    Color Faded(Color color) const;
    Pictures::Request RequestFor(const PictureRef& picture, const Rect& whole,
                                 const PictureStyle& style) const;

    Window& window;
    Pictures& pictures;
    Fonts& fonts;
    DrawList list;
    Matrix transform;
    float alpha = 1;
    uint32_t frame = 0;
    std::vector<PixelArea> clips;
};

}  // namespace engine
