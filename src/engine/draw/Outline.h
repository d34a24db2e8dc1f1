// The outlines of drawn shapes: curves and strokes as polygons in pixels.
#pragma once

#include <vector>

#include "engine/draw/Effort.h"
#include "engine/draw/Geometry.h"

namespace engine {

// Cubic curves in a row: where they begin, then two control points and the end of each. Straight lines are
// such curves too.
struct CurvePath {
    std::vector<Vec2> points;
    bool isClosed = false;

    Vec2 End() const { return points.back(); }
    void LineTo(Vec2 end) { CurveTo(Lerp(End(), end, 1 / 3.0f), Lerp(End(), end, 2 / 3.0f), end); }
    void CurveTo(Vec2 leaving, Vec2 arriving, Vec2 end) {
        points.insert(points.end(), {leaving, arriving, end});
    }
    void Close();
    Rect Bounds() const;
};

enum class LineJoin : uint8_t { Miter, Round, Bevel };
enum class LineCap : uint8_t { Butt, Round, Square };

struct StrokeStyle {
    float width = 1;
    LineJoin join = LineJoin::Miter;
    LineCap cap = LineCap::Butt;
    std::vector<float> dashes{};
};

using Polygon = std::vector<Vec2>;

std::vector<Polygon> Outline(const std::vector<CurvePath>& paths, const Matrix& toPixels, Effort& effort);
// The style's lengths are in pixels. The outlines are to be filled by the non-zero rule.
std::vector<Polygon> StrokeOutline(const std::vector<CurvePath>& paths, const Matrix& toPixels,
                                   const StrokeStyle& style, Effort& effort);

}  // namespace engine
