#include "engine/draw/ShapeFill.h"

namespace engine {

namespace {

// A row of pixels is sampled along this many lines, each of which adds its share to their coverage. Along a
// line, places are counted in parts of a pixel.
constexpr int linesInPixel = 5, partBits = 10, partsInPixel = 1 << partBits;
constexpr int coverOfLine = 255 / linesInPixel;
// What the steps of filling cost, as Effort counts it.
constexpr size_t effortOfRow = 50, effortOfCrossing = 5, effortOfPlainPixel = 2, effortOfMixedPixel = 10;

// A side of an outline, where it crosses the line at hand.
struct Side {
    int firstLine, endLine;
    double x, step;  // in parts of a pixel
    int winding;
};

// The sides of all outlines, in the order of their first lines.
std::vector<Side> SidesOf(const std::vector<Polygon>& outlines, int lines) {
    std::vector<Side> sides;
    for (const Polygon& outline : outlines)
        for (size_t index = 0, before = outline.size() - 1; index < outline.size(); before = index++) {
            Vec2 top = outline[before], bottom = outline[index];
            if (top.y == bottom.y) continue;
            const int winding = top.y < bottom.y ? 1 : -1;
            if (winding < 0) std::swap(top, bottom);
            top.y *= linesInPixel, bottom.y *= linesInPixel;
            // A line lies in the middle of its part of the pixel.
            const auto lineFrom = [lines](float y) {
                return static_cast<int>(std::clamp(std::ceil(y - 0.5f), 0.0f, static_cast<float>(lines)));
            };
            const int first = lineFrom(top.y), end = lineFrom(bottom.y);
            if (first == end) continue;
            // Added up over a thousand lines, a rounded step would end up pixels off.
            const double step = (double{bottom.x} - top.x) / (double{bottom.y} - top.y) * partsInPixel;
            const double start = double{top.x} * partsInPixel + step * (first + 0.5 - top.y);
            sides.push_back({first, end, start, step, winding});
        }
    std::ranges::stable_sort(sides, {}, &Side::firstLine);
    return sides;
}

// How much of each pixel of a row lies within the shape.
class Coverage {
public:
    explicit Coverage(int width) : cover(width), left(width) {}

    // Adds the stretch from one place to another along one line.
    void Add(double start, double end) {
        const int width = static_cast<int>(cover.size());
        const double border = width * partsInPixel;
        if (start >= border || end < 0) return;
        const int from = static_cast<int>(std::max(start, -1.0)),
                  to = static_cast<int>(std::min(end, border));
        int first = from >> partBits, last = to >> partBits;
        const auto add = [this](int at, int parts) {
            cover[at] = static_cast<uint8_t>(cover[at] + parts * coverOfLine / partsInPixel);
        };
        left = std::min(left, std::max(first, 0));
        right = std::max(right, std::min(last + 1, width));
        if (from >= 0 && first == last) return add(first, to - from);
        if (from >= 0)
            add(first++, partsInPixel - from % partsInPixel);
        else
            first = 0;
        if (last < width)
            add(last, to % partsInPixel);
        else
            last = width;
        for (int at = first; at < last; ++at) cover[at] = static_cast<uint8_t>(cover[at] + coverOfLine);
    }
    // Hands over the coverage of the row, if it has any, and clears it for the next row.
    template <class F>
    void Take(F draw) {
        if (left >= right) return;
        draw(left, std::span<const uint8_t>(cover).subspan(left, right - left));
        std::fill(cover.begin() + left, cover.begin() + right, uint8_t{0});
        left = static_cast<int>(cover.size());
        right = 0;
    }

private:
    std::vector<uint8_t> cover;
    int left, right = 0;
};

// All four channels times the part, 0 to 255.
uint32_t Part(uint32_t color, uint32_t part) {
    constexpr uint32_t evenChannels = 0x00ff00ff, one = 0x00010001;
    const auto pair = [part](uint32_t channels) {
        const uint32_t product = channels * part;
        return (product + one + (product >> 8 & evenChannels)) >> 8 & evenChannels;
    };
    return pair(color & evenChannels) | pair(color >> 8 & evenChannels) << 8;
}

// A colour that is laid over pixels which are multiplied by their alpha.
struct Glaze {
    uint32_t light, rest;

    Glaze(uint32_t color, uint8_t cover) {
        const uint32_t alpha = Part(color >> 24, cover);
        light = Part(color | 0xff000000, alpha);
        rest = 255 - alpha;
    }
    uint32_t Over(uint32_t pixel) const { return light + Part(pixel, rest); }
};

void DrawPlain(uint32_t* row, std::span<const uint8_t> cover, uint32_t color) {
    for (size_t at = 0; at < cover.size();) {
        const size_t start = at;
        while (at < cover.size() && cover[at] == cover[start]) ++at;
        const Glaze glaze(color, cover[start]);
        if (glaze.rest == 0)
            std::fill(row + start, row + at, color);
        else if (glaze.light != 0)
            std::transform(row + start, row + at, row + start,
                           [&](uint32_t pixel) { return glaze.Over(pixel); });
    }
}

uint32_t ColorAt(const Fill& fill, float place) {
    // In this order, even a NaN becomes a number.
    return fill.colors[static_cast<size_t>(std::min(std::max(0.0f, place * 255), 255.0f))];
}

bool HasOneColorInRow(const Fill& fill, const Matrix& toGradient) {
    return fill.kind == Fill::Kind::Plain || (fill.kind == Fill::Kind::Linear && toGradient.b == 0);
}

void DrawGradient(uint32_t* row, std::span<const uint8_t> cover, const Fill& fill, const Matrix& matrix,
                  int x, int y) {
    const auto fy = static_cast<float>(y);
    if (HasOneColorInRow(fill, matrix))
        return DrawPlain(row, cover, ColorAt(fill, fy * matrix.d + matrix.ty));
    for (size_t at = 0; at < cover.size(); ++at) {
        if (cover[at] == 0) continue;
        const Vec2 place = matrix.Apply({static_cast<float>(x) + static_cast<float>(at), fy});
        const uint32_t color =
            ColorAt(fill, fill.kind == Fill::Kind::Linear ? place.y
                                                          : std::sqrt(place.x * place.x + place.y * place.y));
        row[at] = cover[at] == 255 && color >> 24 == 255 ? color : Glaze(color, cover[at]).Over(row[at]);
    }
}

}  // namespace

void FillShape(Bitmap& bitmap, const std::vector<Polygon>& outlines, const Fill& fill,
               const Matrix& fromPixels, Effort& effort) {
    const std::vector<Side> sides = SidesOf(outlines, bitmap.Height() * linesInPixel);
    if (sides.empty()) return;
    const Matrix toGradient = fill.toGradient * fromPixels;
    const size_t effortOfPixel = HasOneColorInRow(fill, toGradient) ? effortOfPlainPixel : effortOfMixedPixel;
    Coverage coverage(bitmap.Width());
    std::vector<Side> crossing;  // by their place on the line
    auto next = sides.begin();
    for (int y = next->firstLine / linesInPixel; next != sides.end() || !crossing.empty(); ++y) {
        for (int line = y * linesInPixel; line < (y + 1) * linesInPixel; ++line) {
            std::erase_if(crossing, [line](const Side& side) { return side.endLine <= line; });
            for (Side& side : crossing) side.x += side.step;
            while (next != sides.end() && next->firstLine == line) crossing.push_back(*next++);
            for (size_t sorted = 1; sorted < crossing.size(); ++sorted) {
                size_t at = sorted;
                for (; at > 0 && crossing[at].x < crossing[at - 1].x; --at)
                    std::swap(crossing[at], crossing[at - 1]);
                effort.Spend(effortOfCrossing * (1 + sorted - at));
            }
            int winding = 0;
            double start = 0;
            for (const Side& side : crossing) {
                const bool wasOutside = winding == 0;
                winding = fill.isEvenOdd ? 1 - winding : winding + side.winding;
                if (wasOutside)
                    start = side.x;
                else if (winding == 0)
                    coverage.Add(start, side.x);
            }
        }
        effort.Spend(effortOfRow);
        coverage.Take([&](int x, std::span<const uint8_t> cover) {
            effort.Spend(cover.size() * effortOfPixel);
            if (fill.kind == Fill::Kind::Plain)
                DrawPlain(bitmap.Row(y) + x, cover, fill.colors[0]);
            else
                DrawGradient(bitmap.Row(y) + x, cover, fill, toGradient, x, y);
        });
    }
}

}  // namespace engine
