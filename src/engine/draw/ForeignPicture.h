// Reads a picture that somebody else has made, in bounded time and memory whatever its bytes say.
#pragma once

#include "engine/draw/Pictures.h"

namespace engine {

struct PictureLimits {
    uint64_t mostPixels = uint64_t{4} << 20;  // a picture with more is refused
    int longestKeptSide = 1280;               // a longer one is brought down to it
};

// PNG or JPEG. Never a drawing: a few bytes of one can ask for any amount of work. Throws ImageError.
Bitmap DecodeForeignPicture(std::span<const std::byte> data, const PictureLimits& limits = {});

// Decodes it on another thread: here, a banner would take three frames, and a large photo twenty. The handlers are
// called in later frames, in the order of the calls; damaged or oversized data give an empty picture, and a line
// in the log. A run that is faster than real time has to be repeatable, so it waits for the picture.
void DecodeBeside(std::string data, std::string nameForLog, std::function<void(const PictureRef&)> handler);

}  // namespace engine
