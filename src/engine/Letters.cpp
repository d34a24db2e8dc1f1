#include "engine/Letters.h"

#include <algorithm>

namespace engine {

namespace {

// A byte within a letter, and not the first.
bool IsInner(char byte) { return (static_cast<unsigned char>(byte) & 0xc0) == 0x80; }

}  // namespace

std::ptrdiff_t CountLetters(std::string_view text) {
    return std::ranges::count_if(text, [](char byte) { return !IsInner(byte); });
}

size_t StartOfLetter(std::string_view text, size_t place) {
    while (place > 0 && place < text.size() && IsInner(text[place])) --place;
    return place;
}

size_t EndOfLetter(std::string_view text, size_t place) {
    if (place < text.size()) ++place;
    while (place < text.size() && IsInner(text[place])) ++place;
    return place;
}

char32_t TakeLetter(std::string_view& text) {
    constexpr char32_t broken = 0xfffd;
    const auto first = static_cast<uint8_t>(text.front());
    text.remove_prefix(1);
    if (first < 0x80) return first;
    const int following = first >= 0xf5 ? 0 : first >= 0xf0 ? 3 : first >= 0xe0 ? 2 : first >= 0xc2 ? 1 : 0;
    if (following == 0 || text.size() < static_cast<size_t>(following)) return broken;
    char32_t letter = first & (0x3f >> following);
    for (int index = 0; index < following; ++index) {
        if (!IsInner(text[index])) return broken;
        letter = letter << 6 | (text[index] & 0x3f);
    }
    text.remove_prefix(following);
    constexpr char32_t smallest[] = {0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = letter >= 0xd800 && letter < 0xe000;
    return letter < smallest[following] || letter > 0x10ffff || isSurrogate ? broken : letter;
}

std::string Utf8(char32_t letter) {
    if (letter < 0x80) return {static_cast<char>(letter)};
    const int further = letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
    constexpr char32_t leads[] = {0, 0xc0, 0xe0, 0xf0};
    std::string text{static_cast<char>(leads[further] | letter >> 6 * further)};
    for (int left = further; left-- > 0;) text += static_cast<char>(0x80 | (letter >> 6 * left & 0x3f));
    return text;
}

std::string InLowerCase(std::string text) {
    for (char& letter : text)
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    return text;
}

std::ptrdiff_t LineNumber(std::string_view text, std::ptrdiff_t place) {
    const auto end = text.begin() + std::clamp<std::ptrdiff_t>(place, 0, std::ssize(text));
    return 1 + std::count(text.begin(), end, '\n');
}

}  // namespace engine
