// Fills the outlines of drawn shapes with a colour or a gradient.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Outline.h"

namespace engine {

struct Fill {
    enum class Kind : uint8_t { None, Plain, Linear, Radial };

    Kind kind = Kind::None;
    // The 256 steps of a gradient, or the only colour; not multiplied by their alpha.
    std::vector<uint32_t> colors{};
    // Leads to a space where a linear gradient runs along y and a radial one around 0, 0, each from 0 to 1.
    Matrix toGradient{};
    bool isEvenOdd = false;
};

// The outlines are in pixels; `fromPixels` turns these into the units of the fill.
void FillShape(Bitmap& bitmap, const std::vector<Polygon>& outlines, const Fill& fill,
               const Matrix& fromPixels, Effort& effort);

}  // namespace engine
