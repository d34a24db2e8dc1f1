// Pixels in memory, and the few operations that everything on the screen is made of.
#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "engine/draw/Geometry.h"

namespace engine {

// A rectangle of whole pixels; right and bottom are the first ones outside.
struct PixelArea {
    int left = 0, top = 0, right = 0, bottom = 0;

    constexpr bool operator==(const PixelArea&) const = default;
    constexpr int Width() const { return right - left; }
    constexpr int Height() const { return bottom - top; }
    constexpr bool IsEmpty() const { return left >= right || top >= bottom; }
    constexpr PixelArea Intersection(const PixelArea& other) const {
        return {left > other.left ? left : other.left, top > other.top ? top : other.top,
                right < other.right ? right : other.right, bottom < other.bottom ? bottom : other.bottom};
    }
};

// The pixels that a part of a picture can touch when it is drawn through the matrix.
PixelArea TransformedArea(const PixelArea& part, const Matrix& matrix);

// Limits what a transformed picture shows to a slice of a pie, clockwise from twelve o'clock.
struct Pie {
    Vec2 centre;     // in pixels of the picture
    float part = 1;  // 0 to 1
};

// A picture as 32-bit pixels: blue in the lowest byte, then green, red and alpha. Colours are stored
// multiplied by their alpha, which makes blending and scaling exact and cheap.
class Bitmap {
public:
    Bitmap() = default;
    // All transparent.
    Bitmap(int width, int height) { Reset(width, height); }

    int Width() const { return width; }
    int Height() const { return height; }
    bool IsEmpty() const { return pixels.empty(); }
    PixelArea Area() const { return {0, 0, width, height}; }
    size_t Bytes() const { return pixels.capacity() * sizeof(uint32_t); }
    uint32_t* Row(int y) { return pixels.data() + static_cast<size_t>(y) * width; }
    const uint32_t* Row(int y) const { return pixels.data() + static_cast<size_t>(y) * width; }
    // The colour as people write it, not multiplied by its alpha.
    Color At(int x, int y) const;

    // Opaque pictures are copied instead of blended. Call after the last change to the pixels.
    void DetectOpaque();
    bool IsOpaque() const { return isOpaque; }

    // Makes all pixels transparent; keeps the memory when it is large enough.
    void Reset(int width, int height);

    void Fill(const PixelArea& area, Color color);
    // Draws a part of the source, pixel by pixel, with its top left corner at x, y.
    void Draw(const Bitmap& source, const PixelArea& part, int x, int y, const PixelArea& clip,
              Color tint = white);
    // Draws a part of the source scaled, turned or skewed, with smooth edges. The matrix takes pixels of the
    // source to pixels of this bitmap.
    void DrawTransformed(const Bitmap& source, const PixelArea& part, const Matrix& matrix,
                         const PixelArea& clip, Color tint = white, const Pie* pie = nullptr);
    // Draws one colour through a mask of bytes.
    void Stamp(const uint8_t* mask, int maskWidth, int maskHeight, int x, int y, Color color);

    // A part of this bitmap at another size: averaged when smaller, smooth when larger.
    Bitmap Resized(const PixelArea& part, int newWidth, int newHeight) const;
    Bitmap QuarterTurned(bool isClockwise) const;

    bool SavePng(const std::filesystem::path& file) const;

private:
    int width = 0, height = 0;
    bool isOpaque = false;
    std::vector<uint32_t> pixels;
};

}  // namespace engine
