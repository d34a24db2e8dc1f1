// Reads picture files, our own and those from outside.
#pragma once

#include <span>
#include <stdexcept>

#include "engine/draw/Bitmap.h"

namespace engine {

struct ImageError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

bool LooksLikeDrawing(std::span<const std::byte> data);
constexpr uint64_t mostDecodedPixels = uint64_t{4096} * 4096;
// Reads our own PNG or JPEG, up to 4096 pixels a side; for others see ForeignPicture.h. Throws ImageError.
Bitmap DecodePixels(std::span<const std::byte> data, uint64_t mostPixels = mostDecodedPixels);

}  // namespace engine
