// Reads picture files, our own and those from outside.
#pragma once

#include <string>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Pictures.h"

namespace engine {

struct ImageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A vector drawing, kept as text until its size on the screen is known.
class Drawing {
public:
    Drawing() = default;
    // Throws ImageError.
    explicit Drawing(std::string_view svg);

    bool IsEmpty() const { return body.empty(); }
    Vec2 Size() const { return size; }
    // The root's data-slice="left top right bottom".
    const Borders& Slice() const { return slice; }
    // Elements that are left out when drawing, for a warning to the artist.
    const std::string& Unsupported() const { return unsupported; }

    Bitmap Rasterise(int width, int height) const;

private:
    Bitmap RasteriseEvenly(int width, int height) const;

    std::string body;  // without the opening "<svg"
    std::string unsupported;
    std::string viewBox;
    Vec2 size;
    Borders slice;
};

bool LooksLikeDrawing(std::span<const std::byte> data);
// PNG or JPEG of our own, up to 4096 pixels a side; for any other see ForeignPicture.h. Throws ImageError.
Bitmap DecodePixels(std::span<const std::byte> data);

}  // namespace engine
