#include "engine/draw/Markup.h"

#include <charconv>

namespace engine {

namespace {

constexpr size_t longestTag = 40;

// The next letter of a UTF-8 text, which is shortened by it. Broken bytes become the replacement sign.
char32_t TakeLetter(std::string_view& text) {
    constexpr char32_t broken = 0xfffd;
    const auto first = static_cast<uint8_t>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;
    const int following = first >= 0xf0 && first < 0xf5 ? 3 : first >= 0xe0 ? 2 : first >= 0xc2 ? 1 : 0;
    if (following == 0 || first >= 0xf5 || text.size() < static_cast<size_t>(following)) return broken;
    char32_t letter = first & (0x3f >> following);
    for (int index = 0; index < following; ++index) {
        const auto byte = static_cast<uint8_t>(text[index]);
        if ((byte & 0xc0) != 0x80) return broken;
        letter = letter << 6 | (byte & 0x3f);
    }
    text.remove_prefix(following);
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = letter >= 0xd800 && letter < 0xe000;
    return letter < smallest[following] || letter > 0x10ffff || isSurrogate ? broken : letter;
}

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
        float size = 0;
        const auto [rest, error] = std::from_chars(value.data(), value.data() + value.size(), size);
        if (error != std::errc() || rest != value.data() + value.size() ||
            !(size >= 1 && size <= largestSize))
            return false;
        next.size = size;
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
