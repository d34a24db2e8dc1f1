// Gives a picture a new size in place, its rows shared among the device's processors.
#pragma once

#include "engine/draw/Bitmap.h"

namespace casino {

class TextureScale {
public:
    static void Bilinear(engine::Bitmap& picture, int newWidth, int newHeight);
    // Scales a part that lies inside the picture, and leaves the picture as it is.
    static engine::Bitmap Bilinear(const engine::Bitmap& picture, const engine::PixelArea& part, int newWidth,
                                   int newHeight);
    // Takes the nearest pixel.
    static void Point(engine::Bitmap& picture, int newWidth, int newHeight);
};

}  // namespace casino
