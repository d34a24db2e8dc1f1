#include "engine/draw/Geometry.h"

#include <algorithm>
#include <numbers>

#include <fmt/format.h>

namespace engine {

std::optional<Color> Color::FromHex(std::string_view text) {
    if (text.starts_with('#')) text.remove_prefix(1);
    if (text.size() != 3 && text.size() != 6 && text.size() != 8) return std::nullopt;
    std::array<uint8_t, 8> digits{};
    for (size_t index = 0; index < text.size(); ++index) {
        const auto digit = std::string_view("0123456789abcdef0123456789ABCDEF").find(text[index]);
        if (digit == std::string_view::npos) return std::nullopt;
        digits[index] = static_cast<uint8_t>(digit % 16);
    }
    if (text.size() == 3)
        return Color{static_cast<uint8_t>(digits[0] * 17), static_cast<uint8_t>(digits[1] * 17),
                     static_cast<uint8_t>(digits[2] * 17)};
    const auto pair = [&](int at) { return static_cast<uint8_t>(digits[at] * 16 + digits[at + 1]); };
    return Color{pair(0), pair(2), pair(4), text.size() == 8 ? pair(6) : uint8_t{255}};
}

std::string Color::ToHex() const {
    return a == 255 ? fmt::format("#{:02x}{:02x}{:02x}", r, g, b)
                    : fmt::format("#{:02x}{:02x}{:02x}{:02x}", r, g, b, a);
}

Color Lerp(Color from, Color to, float part) {
    part = std::clamp(part, 0.0f, 1.0f);
    const auto mix = [part](uint8_t a, uint8_t b) {
        return static_cast<uint8_t>(Lerp(float(a), float(b), part) + 0.5f);
    };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

Matrix Matrix::Rotation(float degrees) {
    // Quarter turns are exact, so that what stands upright is drawn as such.
    const float turn = std::remainder(degrees, 360.0f);
    if (turn == 0) return {};
    if (turn == 90) return {0, 1, -1, 0, 0, 0};
    if (turn == -90) return {0, -1, 1, 0, 0, 0};
    if (std::abs(turn) == 180) return {-1, 0, 0, -1, 0, 0};
    const float radians = turn * std::numbers::pi_v<float> / 180;
    const float sine = std::sin(radians), cosine = std::cos(radians);
    return {cosine, sine, -sine, cosine, 0, 0};
}

Rect Matrix::Bounds(const Rect& rect) const {
    const Vec2 corners[] = {Apply({rect.x, rect.y}), Apply({rect.Right(), rect.y}),
                            Apply({rect.x, rect.Bottom()}), Apply({rect.Right(), rect.Bottom()})};
    Vec2 low = corners[0], high = corners[0];
    for (const Vec2& corner : corners) {
        low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
        high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

std::optional<Matrix> Matrix::Inverse() const {
    const float determinant = Determinant();
    if (!std::isnormal(determinant)) return std::nullopt;
    return Matrix{d / determinant,
                  -b / determinant,
                  -c / determinant,
                  a / determinant,
                  (c * ty - d * tx) / determinant,
                  (b * tx - a * ty) / determinant};
}

}  // namespace engine
