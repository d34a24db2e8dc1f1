#include "engine/draw/Outline.h"

#include <numbers>

namespace engine {

namespace {

constexpr float pi = std::numbers::pi_v<float>;
// How far, in pixels, a line may stray from its curve, and how near to each other two points count as one.
constexpr float flatness = 0.25f, nearness = 0.01f;
// How many times the largest curves are halved, and into how many steps the widest lines' round ends are cut.
constexpr int deepestHalving = 10, mostStepsOfHalfTurn = 1000;
// A join longer than this many widths is cut off.
constexpr float miterLimit = 4;

// A point of a flattened path. The curves meet at its corners; between them it only bends.
struct Joint {
    Vec2 at;
    bool isCorner;
};

float Dot(Vec2 one, Vec2 other) { return one.x * other.x + one.y * other.y; }
float Cross(Vec2 one, Vec2 other) { return one.x * other.y - one.y * other.x; }
bool AreNear(Vec2 one, Vec2 other) { return Dot(one - other, one - other) < nearness * nearness; }
Vec2 DirectionOf(Vec2 way) {
    const float length = std::sqrt(Dot(way, way));
    return length > 1e-6f ? way * (1 / length) : way;
}

void Add(std::vector<Joint>& joints, Joint joint) {
    if (joints.empty() || !AreNear(joints.back().at, joint.at))
        joints.push_back(joint);
    else
        joints.back().isCorner |= joint.isCorner;
}

void Flatten(std::vector<Joint>& joints, Vec2 start, Vec2 leaving, Vec2 arriving, Vec2 end, bool endsInCorner,
             int depth = 0) {
    const Vec2 chord = end - start;
    const float bulge = std::abs(Cross(leaving - end, chord)) + std::abs(Cross(arriving - end, chord));
    const bool isFlat = bulge * bulge < flatness * Dot(chord, chord) ||
                        (AreNear(start, end) && AreNear(leaving, end) && AreNear(arriving, end));
    if (isFlat || depth == deepestHalving) return Add(joints, {end, endsInCorner});
    const auto middle = [](Vec2 one, Vec2 other) { return (one + other) * 0.5f; };
    const Vec2 first = middle(start, leaving), between = middle(leaving, arriving),
               last = middle(arriving, end);
    const Vec2 before = middle(first, between), after = middle(between, last),
               halfway = middle(before, after);
    Flatten(joints, start, first, before, halfway, false, depth + 1);
    Flatten(joints, halfway, after, last, end, endsInCorner, depth + 1);
}

std::vector<Joint> Flattened(const CurvePath& path, const Matrix& toPixels, Effort& effort) {
    std::vector<Vec2> points(path.points.size());
    std::ranges::transform(path.points, points.begin(), [&](Vec2 point) { return toPixels.Apply(point); });
    std::vector<Joint> joints{{points.front(), true}};
    for (size_t at = 0; at + 3 < points.size(); at += 3) {
        const size_t before = joints.size();
        Flatten(joints, points[at], points[at + 1], points[at + 2], points[at + 3], true);
        effort.Spend((joints.size() - before) * Effort::point);
    }
    return joints;
}

// Draws a line with a pen that is as wide as the line: at each joint the pen lies across the way, and turns
// to the next direction. Its two ends trace the borders of the line.
class Pen {
public:
    Pen(const StrokeStyle& style, std::vector<Polygon>& outlines, Effort& effort)
        : style(style), radius(style.width / 2), outlines(outlines), effort(effort) {
        const float step = 2 * std::acos(radius / (radius + flatness));
        // With two steps, a dot would have no area.
        stepsOfHalfTurn =
            static_cast<int>(std::clamp(std::ceil(pi / step), 3.0f, float{mostStepsOfHalfTurn}));
    }

    void Draw(std::span<const Joint> joints, bool isClosed) {
        const size_t count = joints.size();
        if (count < 2) return;
        Polygon left, right;
        const auto wayFrom = [&](size_t index) {
            return DirectionOf(joints[(index + 1) % count].at - joints[index].at);
        };
        const auto lay = [&](Vec2 at, Vec2 across) {
            effort.Spend(2 * Effort::point);
            left.push_back(at - across * radius);
            right.push_back(at + across * radius);
        };
        const auto turn = [&](size_t index) {
            Turn(wayFrom((index + count - 1) % count), wayFrom(index), joints[index].isCorner,
                 [&](Vec2 across) { lay(joints[index].at, across); });
        };
        if (isClosed) {
            // A closed line begins in the middle of a side.
            lay((joints.front().at + joints.back().at) * 0.5f, Across(wayFrom(count - 1)));
            for (size_t index = 0; index < count; ++index) turn(index);
            std::ranges::reverse(right);
            outlines.push_back(std::move(left));
            outlines.push_back(std::move(right));
            return;
        }
        const Vec2 start = wayFrom(0), end = wayFrom(count - 2);
        lay(joints.front().at, Across(start));
        for (size_t index = 1; index + 1 < count; ++index) turn(index);
        lay(joints.back().at, Across(end));
        Cap(left, joints.back().at, end);
        left.insert(left.end(), right.rbegin(), right.rend());
        Cap(left, joints.front().at, -start);
        outlines.push_back(std::move(left));
    }

private:
    static Vec2 Across(Vec2 way) { return {way.y, -way.x}; }

    template <class F>
    void Turn(Vec2 from, Vec2 to, bool isCorner, F lay) const {
        const Vec2 before = Across(from), after = Across(to), mean = (before + after) * 0.5f;
        const float straightness = Dot(mean, mean);
        const bool isCut = straightness * miterLimit * miterLimit < 1;
        if (isCorner && style.join == LineJoin::Round) {
            const float angle = std::atan2(before.y, before.x);
            // The shorter way round.
            float by = std::atan2(after.y, after.x) - angle;
            if (by < pi) by += 2 * pi;
            if (by > pi) by -= 2 * pi;
            const int steps = std::clamp(
                static_cast<int>(std::ceil(std::abs(by) / pi * static_cast<float>(stepsOfHalfTurn))), 2,
                stepsOfHalfTurn);
            for (int step = 0; step < steps; ++step) {
                const float now = angle + by * static_cast<float>(step) / static_cast<float>(steps - 1);
                lay({std::cos(now), std::sin(now)});
            }
        } else if (isCorner && (isCut || style.join == LineJoin::Bevel)) {
            lay(before);
            lay(after);
        } else {
            lay(straightness > 1e-6f ? mean * std::min(1 / straightness, 600.0f) : mean);
        }
    }

    // From the left border round the end to the right one.
    void Cap(Polygon& border, Vec2 at, Vec2 way) const {
        const Vec2 across = Across(way);
        if (style.cap == LineCap::Square) {
            border.push_back(at + (way - across) * radius);
            border.push_back(at + (way + across) * radius);
        }
        if (style.cap != LineCap::Round) return;
        effort.Spend(static_cast<size_t>(stepsOfHalfTurn) * Effort::point);
        for (int step = 1; step + 1 < stepsOfHalfTurn; ++step) {
            const float angle = pi * static_cast<float>(step) / static_cast<float>(stepsOfHalfTurn - 1);
            border.push_back(at + (way * std::sin(angle) - across * std::cos(angle)) * radius);
        }
    }

    const StrokeStyle& style;
    const float radius;
    int stepsOfHalfTurn;
    std::vector<Polygon>& outlines;
    Effort& effort;
};

// Calls `draw` for each dash along the way.
template <class F>
void ForEachDash(std::span<const Joint> way, const std::vector<float>& dashes, Effort& effort, F draw) {
    size_t dash = 0;
    float left = dashes[0];
    std::vector<Joint> piece{way.front()};
    for (size_t next = 1; next < way.size();) {
        const Vec2 from = piece.back().at, toNext = way[next].at - from;
        const float distance = std::sqrt(Dot(toNext, toNext));
        if (distance <= left) {
            left -= distance;
            piece.push_back(way[next++]);
            continue;
        }
        effort.Spend(Effort::point);
        Add(piece, {from + toNext * (left / distance), true});
        const Joint end = piece.back();
        if (left == dashes[dash % dashes.size()] && end.at == from) return;  // dashes too short to get on
        if (dash % 2 == 0) draw(piece);
        ++dash;
        left = dashes[dash % dashes.size()];
        piece = {{end.at, true}};
    }
    if (dash % 2 == 0) draw(piece);
}

}  // namespace

void CurvePath::Close() {
    if (isClosed) return;
    isClosed = true;
    LineTo(points.front());
}

Rect CurvePath::Bounds() const {
    Vec2 low = points.front(), high = low;
    const auto include = [&](Vec2 point) {
        low = {std::min(low.x, point.x), std::min(low.y, point.y)};
        high = {std::max(high.x, point.x), std::max(high.y, point.y)};
    };
    for (size_t at = 0; at + 3 < points.size(); at += 3) {
        const std::span curve(&points[at], 4);
        const auto pointAt = [&](double part) {
            const double rest = 1 - part;
            const double weights[] = {rest * rest * rest, 3 * rest * rest * part, 3 * rest * part * part,
                                      part * part * part};
            double x = 0, y = 0;
            for (int index = 0; index < 4; ++index)
                x += weights[index] * curve[index].x, y += weights[index] * curve[index].y;
            return Vec2{static_cast<float>(x), static_cast<float>(y)};
        };
        include(curve[3]);
        // Where the curve runs parallel to an axis it may reach furthest.
        for (const auto axis : {&Vec2::x, &Vec2::y}) {
            const double p0 = curve[0].*axis, p1 = curve[1].*axis, p2 = curve[2].*axis, p3 = curve[3].*axis;
            const double a = -p0 + 3 * p1 - 3 * p2 + p3, b = 2 * (p0 - 2 * p1 + p2), c = p1 - p0;
            const auto reach = [&](double part) {
                if (part > 0 && part < 1) include(pointAt(part));
            };
            if (std::abs(a) < 1e-9) {
                if (std::abs(b) > 1e-9) reach(-c / b);
            } else if (const double root = b * b - 4 * a * c; root >= 0) {
                reach((-b + std::sqrt(root)) / (2 * a));
                reach((-b - std::sqrt(root)) / (2 * a));
            }
        }
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

std::vector<Polygon> Outline(const std::vector<CurvePath>& paths, const Matrix& toPixels, Effort& effort) {
    std::vector<Polygon> outlines;
    for (const CurvePath& path : paths) {
        Polygon& outline = outlines.emplace_back();
        for (const Joint& joint : Flattened(path, toPixels, effort)) outline.push_back(joint.at);
    }
    return outlines;
}

std::vector<Polygon> StrokeOutline(const std::vector<CurvePath>& paths, const Matrix& toPixels,
                                   const StrokeStyle& style, Effort& effort) {
    std::vector<Polygon> outlines;
    Pen pen(style, outlines, effort);
    for (const CurvePath& path : paths) {
        std::vector<Joint> joints = Flattened(path, toPixels, effort);
        if (joints.size() < 2) continue;
        const bool isClosed = path.isClosed || AreNear(joints.front().at, joints.back().at);
        if (!style.dashes.empty()) {
            ForEachDash(joints, style.dashes, effort, [&](const auto& piece) { pen.Draw(piece, false); });
            continue;
        }
        if (AreNear(joints.front().at, joints.back().at)) joints.pop_back();
        pen.Draw(joints, isClosed);
    }
    return outlines;
}

}  // namespace engine
