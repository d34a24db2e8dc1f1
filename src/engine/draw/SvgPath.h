// Reads the numbers, paths and transforms of SVG files. All of it throws ImageError.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/draw/Outline.h"

namespace engine {

// Numbers with blanks or commas between them, and the letters of a path.
class SvgWords {
public:
    explicit SvgWords(std::string_view text) : text(text) {}

    bool IsAtEnd();
    std::optional<char> Letter();
    float Number();
    Vec2 Point();
    // One of a path's two, after which the next number may follow at once.
    bool Flag();

private:
    std::string_view text;
};

std::vector<float> ReadSvgNumbers(std::string_view text);
std::vector<CurvePath> ReadSvgPath(std::string_view text);
Matrix ReadSvgTransform(std::string_view text);

}  // namespace engine
