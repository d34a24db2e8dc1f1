#include "engine/content/ContentPath.h"

namespace engine {

namespace {

constexpr size_t longestPath = 200;

bool IsAllowed(char sign) {
    return (sign >= 'a' && sign <= 'z') || (sign >= 'A' && sign <= 'Z') || (sign >= '0' && sign <= '9') ||
           std::string_view("_-+. /").find(sign) != std::string_view::npos;
}

}  // namespace

bool IsContentPath(std::string_view path) {
    if (path.empty() || path.size() > longestPath || path.back() == '/') return false;
    char previous = '/';
    for (char sign : path) {
        if (!IsAllowed(sign) || (previous == '/' && (sign == '.' || sign == '/'))) return false;
        previous = sign;
    }
    return true;
}

bool IsBundleName(std::string_view name) {
    return IsContentPath(name) && name.find('/') == std::string_view::npos;
}

}  // namespace engine
