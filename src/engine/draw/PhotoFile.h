// Photographs for sending: of the screen, and of players.
#pragma once

#include <string>

#include "engine/draw/Bitmap.h"

namespace engine {

// The bytes of a JPEG file, with black behind what is transparent. Empty when the bitmap is.
std::string EncodeJpeg(const Bitmap& bitmap);
// The same without loss.
std::string EncodePng(const Bitmap& bitmap);

}  // namespace engine
