// Gives a picture a new size in place, its rows shared among the device's processors.
#pragma once

#include "engine/draw/Bitmap.h"

namespace casino {

class TextureScale {
public:
    static void Bilinear(engine::Bitmap& picture, int newWidth, int newHeight);
    // Takes the nearest pixel.
    static void Point(engine::Bitmap& picture, int newWidth, int newHeight);
};

}  // namespace casino
