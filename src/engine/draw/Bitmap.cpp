#include "engine/draw/Bitmap.h"

#include <numbers>

#include <SDL_image.h>

#include "engine/Log.h"
#include "engine/draw/PixelRows.h"

namespace engine {

namespace {

uint32_t Multiplied(Color color) {
    const Color times = color * Color{color.a, color.a, color.a, 255};
    return uint32_t{color.a} << 24 | uint32_t{times.r} << 16 | uint32_t{times.g} << 8 | times.b;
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

// One sample near the edges of the part, whose outermost pixels are repeated beyond them.
inline uint32_t SampleAtEdge(const Bitmap& source, const PixelArea& part, int64_t u, int64_t v) {
    const int column = static_cast<int>(u >> 16), row = static_cast<int>(v >> 16);
    return Between(source.Row(std::clamp(row, part.top, part.bottom - 1)),
                   source.Row(std::clamp(row + 1, part.top, part.bottom - 1)),
                   std::clamp(column, part.left, part.right - 1),
                   std::clamp(column + 1, part.left, part.right - 1), u >> 8 & 255, v >> 8 & 255);
}

// A value that changes evenly along a row: how far, in pixels of the target, a point lies inside one edge.
// Half a pixel is added, so that 0 is a pixel just outside and 1 one that is wholly covered.
struct Edge {
    float start, step;
    float pixelsPerUnit = std::abs(step) < 1e-6f ? 0 : 1 / step;  // 0 for an edge that runs along the row
    float At(int x) const { return start + step * static_cast<float>(x); }
};

// Narrows the span [first, last) to the pixels where the edge's value is at least the bound.
inline void Narrow(const Edge& edge, float bound, int& first, int& last) {
    if (edge.pixelsPerUnit == 0) {
        if (edge.start < bound) first = last;
        return;
    }
    // The first pixel past the crossing. Spans are never negative, so cutting off the fraction rounds down.
    const float past = (bound - edge.start) * edge.pixelsPerUnit + (edge.step > 0 ? 0.999f : 1.001f);
    (edge.step > 0 ? first : last) =
        static_cast<int>(std::min(std::max(past, static_cast<float>(first)), static_cast<float>(last)));
}

float PieCover(const Pie& pie, Vec2 point, float pixelSize) {
    const float angle = pie.part * 2 * std::numbers::pi_v<float>;
    const Vec2 end{std::sin(angle), -std::cos(angle)};
    const Vec2 from = point - pie.centre;
    const float pastStart = std::clamp(from.x / pixelSize + 0.5f, 0.0f, 1.0f);
    const float beforeEnd = std::clamp((from.x * end.y - from.y * end.x) / pixelSize + 0.5f, 0.0f, 1.0f);
    return pie.part <= 0.5f ? std::min(pastStart, beforeEnd) : std::max(pastStart, beforeEnd);
}

// The part in fewer pixels. Each has the mean colour of those that it covers.
Bitmap Averaged(const Bitmap& source, const PixelArea& part, int width, int height) {
    Bitmap averaged(width, height);
    const float across = float(part.Width()) / width, down = float(part.Height()) / height;
    std::vector<std::array<float, 4>> sums(width);
    for (int y = 0; y < height; ++y) {
        std::ranges::fill(sums, std::array<float, 4>{});
        const float top = y * down, bottom = std::min((y + 1) * down, float(part.Height()));
        for (int row = static_cast<int>(top); row < bottom; ++row) {
            const float rowWeight = std::min(bottom, row + 1.0f) - std::max(top, float(row));
            const uint32_t* pixels = source.Row(part.top + row) + part.left;
            for (int x = 0; x < width; ++x) {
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
        uint32_t* means = averaged.Row(y);
        for (int x = 0; x < width; ++x)
            for (int channel = 0; channel < 4; ++channel)
                means[x] |= std::min(255u, static_cast<uint32_t>(sums[x][channel] / total + 0.5f))
                            << (8 * channel);
    }
    return averaged;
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
    for (int y = inside.top; y < inside.bottom; ++y) {
        if (color.a == 255)
            std::fill_n(Row(y) + inside.left, inside.Width(), pixel);
        else
            rows::BlendColor(Row(y) + inside.left, pixel, inside.Width());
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
    const uint32_t factors = Multiplied(tint);
    for (int row = shown.top; row < shown.bottom; ++row) {
        const uint32_t* from = source.Row(row - y + taken.top) + (shown.left - x + taken.left);
        if (source.isOpaque && tint == white)
            std::copy_n(from, shown.Width(), Row(row) + shown.left);
        else
            rows::Blend(Row(row) + shown.left, from, shown.Width(), factors);
    }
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
    sampled.resize(std::max<size_t>(sampled.size(), width + rows::overrun));
    const uint32_t factors = Multiplied(tint);
    Edge edges[] = {
        {0, inverse->a / spanU}, {0, -inverse->a / spanU}, {0, inverse->b / spanV}, {0, -inverse->b / spanV}};

    for (int y = shown.top; y < shown.bottom; ++y) {
        const Vec2 start = inverse->Apply({0.5f, static_cast<float>(y) + 0.5f});
        edges[0].start = (start.x - part.left) / spanU + 0.5f;
        edges[1].start = (part.right - start.x) / spanU + 0.5f;
        edges[2].start = (start.y - part.top) / spanV + 0.5f;
        edges[3].start = (part.bottom - start.y) / spanV + 0.5f;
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
        // The steps are truncated, which adds up along a row, so the places really sampled decide.
        const auto isInner = [&](int x) {
            const int64_t column = (startU + stepU * (x - first)) >> 16,
                          row = (startV + stepV * (x - first)) >> 16;
            return column >= part.left && column + 1 < part.right && row >= part.top && row + 1 < part.bottom;
        };
        while (firstInner < lastInner && !isInner(firstInner)) ++firstInner;
        while (firstInner < lastInner && !isInner(lastInner - 1)) --lastInner;
        const auto sampleEdge = [&](int x) {
            const uint32_t pixel =
                SampleAtEdge(source, part, startU + stepU * (x - first), startV + stepV * (x - first));
            sampled[x] = 0;
            if (pixel == 0) return;
            const auto cover = [x](const Edge& one, const Edge& other) {
                return std::max(0.0f, std::min(1.0f, one.At(x)) + std::min(1.0f, other.At(x)) - 1);
            };
            const float covered = cover(edges[0], edges[1]) * cover(edges[2], edges[3]);
            sampled[x] = ScalePixel(pixel, static_cast<uint32_t>(covered * 256 + 0.5f));
        };
        for (int x = first; x < firstInner; ++x) sampleEdge(x);
        const rows::Line inner{static_cast<uint32_t>(startU + stepU * (firstInner - first)),
                               static_cast<uint32_t>(startV + stepV * (firstInner - first)),
                               static_cast<uint32_t>(stepU), static_cast<uint32_t>(stepV)};
        rows::Sample(source.Row(0), source.Width(), inner, sampled.data() + firstInner,
                     lastInner - firstInner);
        for (int x = lastInner; x < last; ++x) sampleEdge(x);
        if (pie)
            for (int x = first; x < last; ++x) {
                const Vec2 point = start + Vec2{inverse->a, inverse->b} * static_cast<float>(x);
                sampled[x] =
                    ScalePixel(sampled[x], static_cast<uint32_t>(PieCover(*pie, point, spanU) * 256 + 0.5f));
            }
        rows::Blend(Row(y) + first, sampled.data() + first, last - first, factors);
    }
}

void Bitmap::Stamp(const uint8_t* mask, int maskWidth, int maskHeight, int x, int y, Color color) {
    const PixelArea shown = PixelArea{x, y, x + maskWidth, y + maskHeight}.Intersection(Area());
    if (shown.IsEmpty()) return;
    const uint32_t full = Multiplied(color);
    for (int row = shown.top; row < shown.bottom; ++row)
        rows::Stamp(Row(row) + shown.left, mask + static_cast<size_t>(row - y) * maskWidth + (shown.left - x),
                    full, shown.Width());
}

Bitmap Bitmap::Resized(const PixelArea& part, int newWidth, int newHeight) const {
    if (part.IsEmpty() || newWidth <= 0 || newHeight <= 0) return {newWidth, newHeight};
    // First average down to the new size along each axis that shrinks.
    if (newWidth < part.Width() || newHeight < part.Height()) {
        const Bitmap averaged =
            Averaged(*this, part, std::min(part.Width(), newWidth), std::min(part.Height(), newHeight));
        return averaged.Resized(averaged.Area(), newWidth, newHeight);
    }
    Bitmap result(newWidth, newHeight);
    if (part.Width() == newWidth && part.Height() == newHeight) {
        for (int y = 0; y < newHeight; ++y)
            std::copy_n(Row(part.top + y) + part.left, newWidth, result.Row(y));
    } else {
        const Vec2 scale{float(newWidth) / part.Width(), float(newHeight) / part.Height()};
        const Matrix matrix =
            Matrix::Scaling(scale) * Matrix::Translation({float(-part.left), float(-part.top)});
        result.DrawTransformed(*this, part, matrix, result.Area());
    }
    result.DetectOpaque();
    return result;
}

Bitmap Bitmap::QuarterTurned(bool isClockwise) const {
    Bitmap turned(height, width);
    for (int y = 0; y < turned.Height(); ++y)
        for (int x = 0; x < turned.Width(); ++x)
            turned.Row(y)[x] = isClockwise ? Row(height - 1 - x)[y] : Row(x)[width - 1 - y];
    turned.isOpaque = isOpaque;
    return turned;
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
