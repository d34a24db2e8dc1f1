// Reads a picture that somebody else has made, in bounded time and memory whatever its bytes say.
#pragma once

#include "engine/draw/Bitmap.h"

namespace engine {

// PNG or JPEG of up to four million pixels, brought down to what a screen needs. Never a drawing: a few bytes
// of one can ask for any amount of work. Throws ImageError.
Bitmap DecodeForeignPicture(std::span<const std::byte> data);

}  // namespace engine
