#include "foundation/pictures/TextureScale.h"

#include <algorithm>
#include <thread>

namespace casino {

using namespace engine;

namespace {

// `part` is in 256ths. Two channels are worked out in one multiplication.
uint32_t LerpPixel(uint32_t from, uint32_t to, uint32_t part) {
    constexpr uint32_t mask = 0x00ff00ff, half = 0x00800080;
    const auto lerp = [part](uint32_t a, uint32_t b) {
        return ((a & mask) * (256 - part) + (b & mask) * part + half) >> 8 & mask;
    };
    return lerp(from, to) | lerp(from >> 8, to >> 8) << 8;
}

// The two neighbours in the source between which a new row or column lies.
struct SourcePlace {
    int first, second;
    uint32_t part;

    SourcePlace(int index, int oldCount, int newCount) {
        const int64_t place = int64_t{index} * (oldCount - 1) * 256 / newCount;
        first = static_cast<int>(place / 256);
        second = std::min(first + 1, oldCount - 1);
        part = static_cast<uint32_t>(place % 256);
    }
};

template <class ScaleRow>
Bitmap ThreadedScale(const PixelArea& source, int newWidth, int newHeight, ScaleRow scaleRow) {
    Bitmap scaled(newWidth, newHeight);
    if (!source.IsEmpty() && !scaled.IsEmpty()) {
        const int cores = std::clamp<int>(std::thread::hardware_concurrency(), 1, newHeight);
        const int slice = newHeight / cores;
        const auto scaleRows = [&](int start, int end) {
            for (int y = start; y < end; ++y) scaleRow(y, scaled.Row(y));
        };
        std::vector<std::jthread> helpers;
        for (int core = 0; core < cores - 1; ++core)
            helpers.emplace_back(scaleRows, slice * core, slice * (core + 1));
        scaleRows(slice * (cores - 1), newHeight);
    }
    scaled.DetectOpaque();
    return scaled;
}

}  // namespace

void TextureScale::Bilinear(Bitmap& picture, int newWidth, int newHeight) {
    picture = Bilinear(picture, picture.Area(), newWidth, newHeight);
}

Bitmap TextureScale::Bilinear(const Bitmap& picture, const PixelArea& part, int newWidth, int newHeight) {
    std::vector<SourcePlace> columns;
    for (int x = 0; x < newWidth; ++x) columns.emplace_back(x, part.Width(), newWidth);
    return ThreadedScale(part, newWidth, newHeight, [&](int y, uint32_t* pixel) {
        const SourcePlace row(y, part.Height(), newHeight);
        const uint32_t* upper = picture.Row(part.top + row.first) + part.left;
        const uint32_t* lower = picture.Row(part.top + row.second) + part.left;
        for (const SourcePlace& column : columns)
            *pixel++ = LerpPixel(LerpPixel(upper[column.first], upper[column.second], column.part),
                                 LerpPixel(lower[column.first], lower[column.second], column.part), row.part);
    });
}

void TextureScale::Point(Bitmap& picture, int newWidth, int newHeight) {
    picture = ThreadedScale(picture.Area(), newWidth, newHeight, [&](int y, uint32_t* row) {
        const uint32_t* source = picture.Row(y * picture.Height() / newHeight);
        for (int x = 0; x < newWidth; ++x) row[x] = source[x * picture.Width() / newWidth];
    });
}

}  // namespace casino
