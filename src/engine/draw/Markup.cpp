#include "engine/draw/Markup.h"

#include "engine/Letters.h"
#include "engine/Numbers.h"

namespace engine {

namespace {

constexpr size_t longestTag = 40;

}  // namespace

std::optional<char32_t> MarkupReader::Next() {
    while (rest.starts_with('<') && TakeTag()) {
    }
    if (rest.empty()) return std::nullopt;
    return TakeLetter(rest);
}

// False when no known tag comes next.
bool MarkupReader::TakeTag() {
    const size_t end = rest.substr(0, longestTag).find('>');
    if (end == std::string_view::npos) return false;
    const std::string_view tag = rest.substr(1, end - 1);
    if (!(tag.starts_with('/') ? Close(tag.substr(1)) : Open(tag))) return false;
    rest.remove_prefix(end + 1);
    return true;
}

bool MarkupReader::Open(std::string_view tag) {
    const std::string_view name = tag.substr(0, tag.find('='));
    const std::string_view value = tag.substr(std::min(tag.size(), name.size() + 1));
    State next = now;
    if (tag == "b") {
        next.bold = true;
    } else if (tag == "i") {
        next.italic = true;
    } else if (name == "color") {
        const auto color = look.FindColor(value);
        if (!color) return false;
        next.color = *color;
    } else if (name == "size") {
        const auto size = ParseNumber<float>(value);
        if (!size || *size < 1 || *size > largestSize) return false;
        next.size = *size;
    } else {
        return false;
    }
    open.emplace_back(name, std::exchange(now, next));
    return true;
}

bool MarkupReader::Close(std::string_view name) {
    if (open.empty() || open.back().first != name) return false;
    now = open.back().second;
    open.pop_back();
    return true;
}

}  // namespace engine
