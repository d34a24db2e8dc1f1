// Reads the shapes of an SVG file, with the style that groups hand on to them.
#pragma once

#include <pugixml.hpp>

#include "engine/draw/Drawing.h"

namespace engine {

// Throws ImageError, also for shapes that are far too large or too many.
std::vector<Drawing::Shape> ReadSvgShapes(const pugi::xml_node& root, const Rect& viewBox);

}  // namespace engine
