// Vector drawings: SVG files of our own, turned into pixels at any size.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Bitmap.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/ShapeFill.h"

namespace engine {

class Drawing {
public:
    Drawing() = default;
    // Throws ImageError.
    explicit Drawing(std::string_view svg);

    bool IsEmpty() const { return size == Vec2(); }
    Vec2 Size() const { return size; }
    // The root's data-slice="left top right bottom".
    const Borders& Slice() const { return slice; }
    // Elements and attributes that are left out when drawing, for a warning to the artist.
    const std::string& Unsupported() const { return unsupported; }

    // All of the drawing, or its middle part of that size.
    Bitmap Rasterise(int width, int height) const { return Rasterise(width, height, size); }
    // Throws ImageError for a drawing that would take seconds.
    Bitmap Rasterise(int width, int height, Vec2 middle) const;

    struct Shape {
        std::vector<CurvePath> paths;
        Fill fill, stroke;
        StrokeStyle line;
        // Used in place of paths: shapes that are laid over each other, and then made translucent together.
        std::vector<Shape> parts;
        float opacity = 1;
    };

private:
    std::vector<Shape> shapes;  // in the drawing's units, the lowest first
    std::string unsupported;
    Rect viewBox;
    Vec2 size;
    Borders slice;
};

}  // namespace engine
