// The loops over one row of pixels, in which drawing spends its time. They take four pixels at a time, or
// eight where the processor can, with the same result. Pixels are those of a Bitmap.
#pragma once

#include <cstdint>

namespace engine::rows {

// Draws `above` over `below`. The tint is a pixel too: opaque white leaves `above` as it is.
void Blend(uint32_t* below, const uint32_t* above, int count, uint32_t tint);
void BlendColor(uint32_t* below, uint32_t color, int count);
// Blends in as much of the colour as each byte of the mask says.
void Stamp(uint32_t* below, const uint8_t* mask, uint32_t color, int count);

// Evenly spaced places in a picture, in 1/65536 of a pixel.
struct Line {
    uint32_t u, v, stepU, stepV;
};
// Sample may write up to this many pixels past its count.
inline constexpr int overrun = 7;
// Writes the colours at `count` of these places, each mixed from the pixels around it. Every place must have
// a pixel to its right and one below.
void Sample(const uint32_t* picture, int width, const Line& line, uint32_t* into, int count);

}  // namespace engine::rows
