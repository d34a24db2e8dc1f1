// Reads the numbers, paths and transforms of SVG files. Reading can throw an ImageError.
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
    // One of an arc's two flags, after which the next number may follow without a blank.
    bool Flag();

private:
    std::string_view text;
};

std::vector<float> ReadSvgNumbers(std::string_view text);
std::vector<CurvePath> ReadSvgPath(std::string_view text);
Matrix ReadSvgTransform(std::string_view text);

}  // namespace engine
