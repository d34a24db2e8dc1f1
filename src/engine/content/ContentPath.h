#pragma once

#include <string_view>

namespace engine {

// A path within a bundle, such as "pictures/ball.svg": parts of letters, digits and "_-+. ", divided by "/",
// none of which begins with a dot. So no path leads out of its bundle or to a hidden file.
bool IsContentPath(std::string_view path);

// A bundle's name is a path of one part.
bool IsBundleName(std::string_view name);

}  // namespace engine
