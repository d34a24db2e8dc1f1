// Reads a picture that somebody else has made, in bounded time and memory whatever its bytes say.
#pragma once

#include "engine/draw/Bitmap.h"

namespace engine {

struct PictureLimits {
    uint64_t mostPixels = uint64_t{4} << 20;  // a picture with more is refused
    int longestKeptSide = 1280;               // a longer one is brought down to it
};

// PNG or JPEG. Never a drawing: a few bytes of one can ask for any amount of work. Throws ImageError.
Bitmap DecodeForeignPicture(std::span<const std::byte> data, const PictureLimits& limits = {});

}  // namespace engine
