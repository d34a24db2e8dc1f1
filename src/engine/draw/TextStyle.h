// How a text looks.
#pragma once

#include <string>

#include "engine/draw/Geometry.h"

namespace engine {

enum class HorizontalAlign : uint8_t { Left, Center, Right };
enum class VerticalAlign : uint8_t { Top, Middle, Bottom };

// How far from the left of its place a text begins, if the place is wider than the text by `free`.
constexpr float Indent(HorizontalAlign align, float free) {
    return align == HorizontalAlign::Left ? 0 : align == HorizontalAlign::Right ? free : free / 2;
}

// Lengths are in logical units.
struct TextStyle {
    std::string font{};  // a name in the look, or a file
    float size = 24;
    float minSize = 0;  // above 0, a text too large for its place shrinks down to this
    Color color = white;
    bool bold = false, italic = false;

    float outline = 0;  // thickness around the letters
    Color outlineColor = black;
    Vec2 shadow{};  // distance from the letters
    float shadowBlur = 0;
    Color shadowColor = transparent;

    HorizontalAlign align = HorizontalAlign::Center;
    VerticalAlign verticalAlign = VerticalAlign::Middle;
    bool wrap = false;
    float lineSpacing = 1;
    float letterSpacing = 0;

    bool operator==(const TextStyle&) const = default;
};

}  // namespace engine
