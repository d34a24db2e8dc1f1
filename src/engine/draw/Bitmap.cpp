#include "engine/draw/Bitmap.h"

#include <SDL_image.h>

#include "engine/Log.h"

namespace engine {

namespace {

// Four pixels at a time, in the compiler's own vector types. Each pixel is worked on as two pairs of channels
// that lie 16 bits apart, so that a product of two bytes has room.
using Pixels = uint32_t __attribute__((vector_size(16)));
using Channels = uint16_t __attribute__((vector_size(16)));
using Halves = uint64_t __attribute__((vector_size(16)));
constexpr uint32_t evenChannels = 0x00ff00ff;

// Each channel of the pair times the factor in its place, divided by 255 and rounded.
inline Pixels ScalePair(Pixels pair, Pixels factors) {
    const Channels product = (Channels)pair * (Channels)factors + 128;
    return (Pixels)((product + (product >> 8)) >> 8);
}

inline Pixels Scale(Pixels colors, Pixels evenFactors, Pixels oddFactors) {
    return ScalePair(colors & evenChannels, evenFactors) |
           (ScalePair((colors >> 8) & evenChannels, oddFactors) << 8);
}

inline Pixels Blend(Pixels below, Pixels above) {
    Pixels rest = 255 - (above >> 24);
    rest |= rest << 16;
    return above + Scale(below, rest, rest);
}

inline Pixels Load(const uint32_t* from, size_t count = 4) {
    Pixels pixels{};
    std::memcpy(&pixels, from, count * sizeof(uint32_t));
    return pixels;
}

inline bool AllZero(Pixels pixels) {
    const auto halves = (Halves)pixels;
    return (halves[0] | halves[1]) == 0;
}

// Runs operation(below, above) over a row, four pixels at a time and the rest at the end.
template <class F>
inline void ForRow(uint32_t* below, const uint32_t* above, int count, F operation) {
    int x = 0;
    for (; x + 4 <= count; x += 4) {
        const Pixels source = Load(above + x);
        if (AllZero(source)) continue;
        const Pixels result = operation(Load(below + x), source);
        std::memcpy(below + x, &result, sizeof result);
    }
    for (; x < count; ++x) below[x] = operation(Load(below + x, 1), Load(above + x, 1))[0];
}

uint32_t Multiplied(Color color) {
    const Color times = color * Color{color.a, color.a, color.a, 255};
    return uint32_t{color.a} << 24 | uint32_t{times.r} << 16 | uint32_t{times.g} << 8 | times.b;
}

void BlendRow(uint32_t* below, const uint32_t* above, int count, Color tint, bool aboveIsOpaque) {
    if (tint == white) {
        if (aboveIsOpaque)
            std::memcpy(below, above, count * sizeof(uint32_t));
        else
            ForRow(below, above, count, [](Pixels under, Pixels over) {
                return AllZero(~over >> 24) ? over : Blend(under, over);
            });
        return;
    }
    const uint32_t factors = Multiplied(tint);
    const Pixels even = Pixels{} + (factors & evenChannels), odd = Pixels{} + ((factors >> 8) & evenChannels);
    if (aboveIsOpaque && tint.a == 255)
        ForRow(below, above, count, [=](Pixels, Pixels over) { return Scale(over, even, odd); });
    else
        ForRow(below, above, count,
               [=](Pixels under, Pixels over) { return Blend(under, Scale(over, even, odd)); });
}

// One pixel's channels spread over 64 bits, and back.
inline uint64_t Spread(uint32_t pixel) {
    return (pixel | static_cast<uint64_t>(pixel) << 24) & 0x00ff00ff00ff00ff;
}
inline uint32_t Joined(uint64_t spread) { return static_cast<uint32_t>(spread | spread >> 24); }

inline uint32_t ScalePixel(uint32_t pixel, uint32_t factor256) {
    return Joined((Spread(pixel) * factor256 >> 8) & 0x00ff00ff00ff00ff);
}

// The colour between four neighbours, by how far to the right and down it lies, in 1/256 of a pixel.
inline uint32_t Between(const uint32_t* above, const uint32_t* below, int left, int right, uint32_t across,
                        uint32_t down) {
    const uint32_t both = across * down >> 8;
    const uint64_t sum = Spread(above[left]) * (256 - across - down + both) +
                         Spread(above[right]) * (across - both) + Spread(below[left]) * (down - both) +
                         Spread(below[right]) * both;
    return Joined(sum >> 8 & 0x00ff00ff00ff00ff);
}

// Positions are in 1/65536 of a pixel.
inline uint32_t Sample(const Bitmap& source, int64_t u, int64_t v) {
    const uint32_t* above = source.Row(static_cast<int>(v >> 16));
    const int left = static_cast<int>(u >> 16);
    return Between(above, above + source.Width(), left, left + 1, u >> 8 & 255, v >> 8 & 255);
}
// From one to the other, by 1/256 in both halves of each pixel's weight.
inline Pixels Mix(Pixels one, Pixels other, Pixels weights) {
    const auto mix = [weight = (Channels)weights](Pixels from, Pixels to) {
        return (Pixels)(((Channels)(from & evenChannels) * (256 - weight) +
                         (Channels)(to & evenChannels) * weight) >>
                        8);
    };
    return mix(one, other) | mix(one >> 8, other >> 8) << 8;
}

// Sample for a run of pixels along one row of the source, left to right: first down, then across, four at a
// time.
void SampleAcross(const Bitmap& source, int64_t u, int64_t step, int64_t v, uint32_t* into, int count) {
    if (count <= 0) return;
    thread_local std::vector<uint32_t> mixed;
    mixed.resize(std::max<size_t>(mixed.size(), source.Width()));
    uint32_t* row = mixed.data();
    const uint32_t *above = source.Row(static_cast<int>(v >> 16)), *below = above + source.Width();
    const Pixels down = Pixels{} + static_cast<uint32_t>(v >> 8 & 255) * 0x10001;
    const int end = static_cast<int>((u + step * (count - 1)) >> 16) + 2;
    int column = static_cast<int>(u >> 16);
    for (; column + 4 <= end; column += 4) {
        const Pixels result = Mix(Load(above + column), Load(below + column), down);
        std::memcpy(row + column, &result, sizeof result);
    }
    for (; column < end; ++column)
        row[column] = Mix(Load(above + column, 1), Load(below + column, 1), down)[0];

    const auto across = [](Pixels positions) { return (positions >> 8 & 255) | (positions << 8 & 0xff0000); };
    Pixels at = Pixels{0, 1, 2, 3} * static_cast<uint32_t>(step) + static_cast<uint32_t>(u);
    int x = 0;
    for (; x + 4 <= count; x += 4, at += 4 * static_cast<uint32_t>(step)) {
        const uint32_t *a = row + (at[0] >> 16), *b = row + (at[1] >> 16), *c = row + (at[2] >> 16),
                       *d = row + (at[3] >> 16);
        const Pixels result = Mix(Pixels{a[0], b[0], c[0], d[0]}, Pixels{a[1], b[1], c[1], d[1]}, across(at));
        std::memcpy(into + x, &result, sizeof result);
    }
    for (; x < count; ++x, at += static_cast<uint32_t>(step))
        into[x] = Mix(Load(row + (at[0] >> 16), 1), Load(row + (at[0] >> 16) + 1, 1), across(at))[0];
}

// One sample near the edges of the part, whose pixels go on outside.
inline uint32_t SampleAtEdge(const Bitmap& source, const PixelArea& part, int64_t u, int64_t v) {
    const int column = static_cast<int>(u >> 16), row = static_cast<int>(v >> 16);
    return Between(source.Row(std::clamp(row, part.top, part.bottom - 1)),
                   source.Row(std::clamp(row + 1, part.top, part.bottom - 1)),
                   std::clamp(column, part.left, part.right - 1),
                   std::clamp(column + 1, part.left, part.right - 1), u >> 8 & 255, v >> 8 & 255);
}

// A value that changes evenly along a row: how far, in pixels of the target, a point lies inside one edge.
// Half a pixel is added, so that 0 is a pixel just outside and 1 one that is covered whole.
struct Edge {
    float start, step;
    float At(int x) const { return start + step * static_cast<float>(x); }
};

// Narrows the span [first, last) to the pixels where the edge's value is at least the bound.
void Narrow(const Edge& edge, float bound, int& first, int& last) {
    if (std::abs(edge.step) < 1e-6f) {
        if (edge.start < bound) first = last;
        return;
    }
    const float crossing = std::clamp((bound - edge.start) / edge.step, -1e6f, 1e6f);
    if (edge.step > 0)
        first = std::clamp(static_cast<int>(std::ceil(crossing - 1e-3f)), first, last);
    else
        last = std::clamp(static_cast<int>(std::floor(crossing + 1e-3f)) + 1, first, last);
}

float PieCover(const Pie& pie, Vec2 point, float pixelSize) {
    const float angle = pie.part * 2 * 3.14159265f;
    const Vec2 end{std::sin(angle), -std::cos(angle)};
    const Vec2 from = point - pie.centre;
    const float pastStart = std::clamp(from.x / pixelSize + 0.5f, 0.0f, 1.0f);
    const float beforeEnd = std::clamp((from.x * end.y - from.y * end.x) / pixelSize + 0.5f, 0.0f, 1.0f);
    return pie.part <= 0.5f ? std::min(pastStart, beforeEnd) : std::max(pastStart, beforeEnd);
}

}  // namespace

Color Bitmap::At(int x, int y) const {
    const uint32_t pixel = Row(y)[x];
    const uint32_t alpha = pixel >> 24;
    if (alpha == 0) return transparent;
    const auto channel = [&](int shift) {
        return static_cast<uint8_t>(
            std::min<uint32_t>(255, ((pixel >> shift & 255) * 255 + alpha / 2) / alpha));
    };
    return {channel(16), channel(8), channel(0), static_cast<uint8_t>(alpha)};
}

void Bitmap::DetectOpaque() {
    isOpaque = std::ranges::all_of(pixels, [](uint32_t pixel) { return pixel >> 24 == 255; });
}

void Bitmap::Reset(int newWidth, int newHeight) {
    width = std::max(newWidth, 0);
    height = std::max(newHeight, 0);
    isOpaque = false;
    pixels.assign(static_cast<size_t>(width) * height, 0);
}

void Bitmap::Fill(const PixelArea& area, Color color) {
    const PixelArea inside = area.Intersection(Area());
    if (inside.IsEmpty() || color.a == 0) return;
    const uint32_t pixel = Multiplied(color);
    const Pixels above = Pixels{} + pixel;
    for (int y = inside.top; y < inside.bottom; ++y) {
        uint32_t* row = Row(y) + inside.left;
        if (color.a == 255) {
            std::fill_n(row, inside.Width(), pixel);
            continue;
        }
        int x = 0;
        for (; x + 4 <= inside.Width(); x += 4) {
            const Pixels result = Blend(Load(row + x), above);
            std::memcpy(row + x, &result, sizeof result);
        }
        for (; x < inside.Width(); ++x) row[x] = Blend(Load(row + x, 1), above)[0];
    }
}

void Bitmap::Draw(const Bitmap& source, const PixelArea& part, int x, int y, const PixelArea& clip,
                  Color tint) {
    const PixelArea taken = part.Intersection(source.Area());
    x += taken.left - part.left;
    y += taken.top - part.top;
    const PixelArea shown =
        PixelArea{x, y, x + taken.Width(), y + taken.Height()}.Intersection(clip).Intersection(Area());
    if (taken.IsEmpty() || shown.IsEmpty() || tint.a == 0) return;
    for (int row = shown.top; row < shown.bottom; ++row)
        BlendRow(Row(row) + shown.left, source.Row(row - y + taken.top) + (shown.left - x + taken.left),
                 shown.Width(), tint, source.isOpaque);
}

PixelArea TransformedArea(const PixelArea& part, const Matrix& matrix) {
    const Rect bounds =
        matrix.Bounds({float(part.left), float(part.top), float(part.Width()), float(part.Height())});
    if (!(std::abs(bounds.x) < 1e6f && std::abs(bounds.y) < 1e6f && bounds.w < 1e6f && bounds.h < 1e6f))
        return {};
    return {static_cast<int>(std::floor(bounds.x)) - 1, static_cast<int>(std::floor(bounds.y)) - 1,
            static_cast<int>(std::ceil(bounds.Right())) + 1,
            static_cast<int>(std::ceil(bounds.Bottom())) + 1};
}

void Bitmap::DrawTransformed(const Bitmap& source, const PixelArea& part, const Matrix& matrix,
                             const PixelArea& clip, Color tint, const Pie* pie) {
    const auto inverse = matrix.Inverse();
    if (!inverse || source.IsEmpty() || part.IsEmpty() || tint.a == 0) return;
    const PixelArea whole = TransformedArea(part, matrix);
    const PixelArea shown = whole.Intersection(clip).Intersection(Area());
    if (shown.IsEmpty()) return;

    // How much of the picture one pixel of the target spans, across and down the picture.
    const float spanU = std::hypot(inverse->a, inverse->c), spanV = std::hypot(inverse->b, inverse->d);
    thread_local std::vector<uint32_t> sampled;
    sampled.resize(std::max<size_t>(sampled.size(), width));

    for (int y = shown.top; y < shown.bottom; ++y) {
        const Vec2 start = inverse->Apply({0.5f, static_cast<float>(y) + 0.5f});
        const Edge edges[] = {{(start.x - part.left) / spanU + 0.5f, inverse->a / spanU},
                              {(part.right - start.x) / spanU + 0.5f, -inverse->a / spanU},
                              {(start.y - part.top) / spanV + 0.5f, inverse->b / spanV},
                              {(part.bottom - start.y) / spanV + 0.5f, -inverse->b / spanV}};
        int first = shown.left, last = shown.right;
        for (const Edge& edge : edges) Narrow(edge, 0, first, last);
        if (first >= last) continue;
        // Between these, a pixel and all its neighbours lie within the picture.
        int firstInner = first, lastInner = last;
        const float innerU = std::max(1.0f, 0.51f + 0.5f / spanU),
                    innerV = std::max(1.0f, 0.51f + 0.5f / spanV);
        for (int index = 0; index < 4; ++index)
            Narrow(edges[index], index < 2 ? innerU : innerV, firstInner, lastInner);

        const auto stepU = static_cast<int64_t>(inverse->a * 65536.0);
        const auto stepV = static_cast<int64_t>(inverse->b * 65536.0);
        // Counted from a column that the clip does not move, so that a pixel comes out the same whatever is
        // drawn beside it.
        const int origin = std::max(whole.left, 0);
        const auto startU = static_cast<int64_t>((start.x + double{inverse->a} * origin - 0.5) * 65536.0) +
                            stepU * (first - origin);
        const auto startV = static_cast<int64_t>((start.y + double{inverse->b} * origin - 0.5) * 65536.0) +
                            stepV * (first - origin);
        const auto sampleEdge = [&](int x) {
            const auto cover = [x](const Edge& one, const Edge& other) {
                return std::max(0.0f, std::min(1.0f, one.At(x)) + std::min(1.0f, other.At(x)) - 1);
            };
            const float covered = cover(edges[0], edges[1]) * cover(edges[2], edges[3]);
            const uint32_t pixel =
                SampleAtEdge(source, part, startU + stepU * (x - first), startV + stepV * (x - first));
            sampled[x] = ScalePixel(pixel, static_cast<uint32_t>(covered * 256 + 0.5f));
        };
        for (int x = first; x < firstInner; ++x) sampleEdge(x);
        int64_t u = startU + stepU * (firstInner - first), v = startV + stepV * (firstInner - first);
        if (stepV == 0 && stepU > 0)
            SampleAcross(source, u, stepU, v, sampled.data() + firstInner, lastInner - firstInner);
        else
            for (int x = firstInner; x < lastInner; ++x, u += stepU, v += stepV)
                sampled[x] = Sample(source, u, v);
        for (int x = lastInner; x < last; ++x) sampleEdge(x);
        if (pie)
            for (int x = first; x < last; ++x) {
                const Vec2 point = start + Vec2{inverse->a, inverse->b} * static_cast<float>(x);
                sampled[x] =
                    ScalePixel(sampled[x], static_cast<uint32_t>(PieCover(*pie, point, spanU) * 256 + 0.5f));
            }
        BlendRow(Row(y) + first, sampled.data() + first, last - first, tint, false);
    }
}

void Bitmap::Stamp(const uint8_t* mask, int maskWidth, int maskHeight, int x, int y, Color color) {
    const PixelArea shown = PixelArea{x, y, x + maskWidth, y + maskHeight}.Intersection(Area());
    const uint32_t full = Multiplied(color);
    const Pixels even = Pixels{} + (full & evenChannels), odd = Pixels{} + ((full >> 8) & evenChannels);
    const auto stamp = [&](uint32_t* pixels, const uint8_t* covered, size_t count) {
        uint32_t four = 0;
        std::memcpy(&four, covered, count);
        if (four == 0) return;
        // Each pixel gets its byte, for both of its pairs of channels.
        const Halves spread{(four & 0xff) | uint64_t{four & 0xff00} << 24,
                            (four >> 16 & 0xff) | uint64_t{four >> 24} << 32};
        const auto bytes = (Pixels)spread;
        const Pixels factors = bytes | bytes << 16;
        const Pixels result =
            Blend(Load(pixels, count), ScalePair(even, factors) | (ScalePair(odd, factors) << 8));
        std::memcpy(pixels, &result, count * sizeof(uint32_t));
    };
    for (int row = shown.top; row < shown.bottom; ++row) {
        const uint8_t* covered = mask + static_cast<size_t>(row - y) * maskWidth + (shown.left - x);
        uint32_t* pixels = Row(row) + shown.left;
        int column = 0;
        for (; column + 4 <= shown.Width(); column += 4) stamp(pixels + column, covered + column, 4);
        for (; column < shown.Width(); ++column) stamp(pixels + column, covered + column, 1);
    }
}

Bitmap Bitmap::Resized(const PixelArea& part, int newWidth, int newHeight) const {
    Bitmap result(newWidth, newHeight);
    if (part.IsEmpty() || result.IsEmpty()) return result;
    // First average down to the new size along each axis that shrinks.
    const int averagedWidth = std::min(part.Width(), newWidth),
              averagedHeight = std::min(part.Height(), newHeight);
    const Bitmap* source = this;
    PixelArea taken = part;
    Bitmap averaged;
    if (averagedWidth < part.Width() || averagedHeight < part.Height()) {
        averaged.Reset(averagedWidth, averagedHeight);
        const float across = float(part.Width()) / averagedWidth,
                    down = float(part.Height()) / averagedHeight;
        std::vector<std::array<float, 4>> sums(averagedWidth);
        for (int y = 0; y < averagedHeight; ++y) {
            std::ranges::fill(sums, std::array<float, 4>{});
            const float top = y * down, bottom = std::min((y + 1) * down, float(part.Height()));
            for (int row = static_cast<int>(top); row < bottom; ++row) {
                const float rowWeight = std::min(bottom, row + 1.0f) - std::max(top, float(row));
                const uint32_t* pixels = Row(part.top + row) + part.left;
                for (int x = 0; x < averagedWidth; ++x) {
                    const float left = x * across, right = std::min((x + 1) * across, float(part.Width()));
                    for (int column = static_cast<int>(left); column < right; ++column) {
                        const float weight =
                            rowWeight * (std::min(right, column + 1.0f) - std::max(left, float(column)));
                        for (int channel = 0; channel < 4; ++channel)
                            sums[x][channel] +=
                                weight * static_cast<float>(pixels[column] >> (8 * channel) & 255);
                    }
                }
            }
            const float total = across * down;
            for (int x = 0; x < averagedWidth; ++x)
                for (int channel = 0; channel < 4; ++channel)
                    averaged.Row(y)[x] |=
                        std::min(255u, static_cast<uint32_t>(sums[x][channel] / total + 0.5f))
                        << (8 * channel);
        }
        source = &averaged;
        taken = averaged.Area();
    }
    if (taken.Width() == newWidth && taken.Height() == newHeight) {
        for (int y = 0; y < newHeight; ++y)
            std::copy_n(source->Row(taken.top + y) + taken.left, newWidth, result.Row(y));
    } else {
        const Vec2 scale{float(newWidth) / taken.Width(), float(newHeight) / taken.Height()};
        const Matrix matrix =
            Matrix::Scaling(scale) * Matrix::Translation({float(-taken.left), float(-taken.top)});
        result.DrawTransformed(*source, taken, matrix, result.Area());
    }
    result.DetectOpaque();
    return result;
}

bool Bitmap::SavePng(const std::filesystem::path& file) const {
    std::vector<uint32_t> plain(pixels.size());
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            const Color color = At(x, y);
            plain[static_cast<size_t>(y) * width + x] =
                uint32_t{color.a} << 24 | uint32_t{color.r} << 16 | uint32_t{color.g} << 8 | color.b;
        }
    SDL_Surface* surface =
        SDL_CreateRGBSurfaceWithFormatFrom(plain.data(), width, height, 32, width * 4,
                                           isOpaque ? SDL_PIXELFORMAT_RGB888 : SDL_PIXELFORMAT_ARGB8888);
    const bool saved = surface && IMG_SavePNG(surface, file.c_str()) == 0;
    if (!saved) log::Error("Cannot write the picture {}: {}", file.string(), SDL_GetError());
    SDL_FreeSurface(surface);
    return saved;
}

}  // namespace engine
