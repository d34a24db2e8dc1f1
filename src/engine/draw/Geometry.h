// Points, rectangles, colours and 2D transforms, in logical units: x to the right, y down, 720 units high.
#pragma once

#include <cmath>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2 operator+(Vec2 other) const { return {x + other.x, y + other.y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {x - other.x, y - other.y}; }
    constexpr Vec2 operator*(Vec2 other) const { return {x * other.x, y * other.y}; }
    constexpr Vec2 operator/(Vec2 other) const { return {x / other.x, y / other.y}; }
    constexpr Vec2 operator*(float factor) const { return {x * factor, y * factor}; }
    constexpr Vec2 operator/(float divisor) const { return {x / divisor, y / divisor}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    constexpr Vec2& operator*=(float factor) { return *this = *this * factor; }
    constexpr bool operator==(const Vec2&) const = default;

    float Length() const { return std::hypot(x, y); }
};

constexpr Vec2 operator*(float factor, Vec2 vector) { return vector * factor; }

struct Rect {
    float x = 0, y = 0, w = 0, h = 0;

    constexpr bool operator==(const Rect&) const = default;

    constexpr Vec2 Position() const { return {x, y}; }
    constexpr Vec2 Size() const { return {w, h}; }
    constexpr Vec2 Centre() const { return {x + w / 2, y + h / 2}; }
    constexpr float Right() const { return x + w; }
    constexpr float Bottom() const { return y + h; }
    constexpr bool IsEmpty() const { return !(w > 0 && h > 0); }
    // The left and top edges belong to the rectangle, the right and bottom edges to its neighbours.
    constexpr bool Contains(Vec2 point) const {
        return point.x >= x && point.x < Right() && point.y >= y && point.y < Bottom();
    }
    constexpr bool Overlaps(const Rect& other) const { return !Intersection(other).IsEmpty(); }
    // The part that both share; of no size when they are apart.
    constexpr Rect Intersection(const Rect& other) const {
        const float left = x > other.x ? x : other.x, top = y > other.y ? y : other.y;
        const float right = Right() < other.Right() ? Right() : other.Right();
        const float bottom = Bottom() < other.Bottom() ? Bottom() : other.Bottom();
        return {left, top, right > left ? right - left : 0, bottom > top ? bottom - top : 0};
    }
    constexpr Rect Grown(float margin) const {
        return {x - margin, y - margin, w + 2 * margin, h + 2 * margin};
    }
};

struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr bool operator==(const Color&) const = default;

    constexpr Color WithAlpha(uint8_t alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(Color other) const {
        return {Scaled(r, other.r), Scaled(g, other.g), Scaled(b, other.b), Scaled(a, other.a)};
    }

    // "#rgb", "#rrggbb" or "#rrggbbaa"; the # may be left out. Nothing for anything else.
    static std::optional<Color> FromHex(std::string_view text);
    std::string ToHex() const;

private:
    static constexpr uint8_t Scaled(int value, int by) {
        return static_cast<uint8_t>((value * by + 127) / 255);
    }
};

inline constexpr Color white{255, 255, 255, 255};
inline constexpr Color black{0, 0, 0, 255};
inline constexpr Color transparent{0, 0, 0, 0};

constexpr float Lerp(float from, float to, float part) { return from + (to - from) * part; }
constexpr Vec2 Lerp(Vec2 from, Vec2 to, float part) {
    return {Lerp(from.x, to.x, part), Lerp(from.y, to.y, part)};
}
// The part is held between 0 and 1: eases that swing past their target must not wrap a colour round.
Color Lerp(Color from, Color to, float part);

// A 2D affine transform: x' = a x + c y + tx, y' = b x + d y + ty.
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr bool operator==(const Matrix&) const = default;

    static constexpr Matrix Translation(Vec2 by) { return {1, 0, 0, 1, by.x, by.y}; }
    static constexpr Matrix Scaling(Vec2 by) { return {by.x, 0, 0, by.y, 0, 0}; }
    // Positive degrees turn clockwise on the screen.
    static Matrix Rotation(float degrees);

    // Applies the right-hand transform first: parent * child takes the child's points to the parent's parent.
    constexpr Matrix operator*(const Matrix& first) const {
        return {a * first.a + c * first.b,        b * first.a + d * first.b,
                a * first.c + c * first.d,        b * first.c + d * first.d,
                a * first.tx + c * first.ty + tx, b * first.tx + d * first.ty + ty};
    }
    constexpr Vec2 Apply(Vec2 point) const {
        return {a * point.x + c * point.y + tx, b * point.x + d * point.y + ty};
    }
    // The smallest upright rectangle around the transformed one.
    Rect Bounds(const Rect& rect) const;

    constexpr float Determinant() const { return a * d - b * c; }
    // Nothing when the transform flattens the plane (a scale of 0).
    std::optional<Matrix> Inverse() const;
    // True when rectangles stay upright rectangles: no rotation, no skew.
    constexpr bool IsUpright() const { return b == 0 && c == 0; }
    // The lengths that one unit along x and along y takes on.
    Vec2 Scale() const { return {std::hypot(a, b), std::hypot(c, d)}; }
};

}  // namespace engine
