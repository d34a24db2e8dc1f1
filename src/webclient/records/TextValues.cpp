#include "webclient/records/TextValues.h"

#include <charconv>

#include "engine/Numbers.h"

namespace casino {

namespace {

constexpr std::pair<std::string_view, std::string_view> namedCharacters[] = {
    {"amp", "&"},    {"lt", "<"},   {"gt", ">"},   {"quot", "\""}, {"apos", "'"},   {"nbsp", "\u00a0"},
    {"eacute", "é"}, {"uuml", "ü"}, {"ouml", "ö"}, {"auml", "ä"},  {"ntilde", "ñ"}, {"szlig", "ß"}};

std::string Utf8(uint32_t code) {
    std::string text;
    if (code < 0x80) return {static_cast<char>(code)};
    const int further = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    constexpr unsigned leads[] = {0, 0xc0, 0xe0, 0xf0};
    text += static_cast<char>(leads[further] | code >> 6 * further);
    for (int left = further; left-- > 0;) text += static_cast<char>(0x80 | (code >> 6 * left & 0x3f));
    return text;
}

// What stands between & and ;, or nothing when that is no character.
std::string Character(std::string_view name) {
    if (!name.starts_with('#')) {
        const auto* found =
            std::ranges::find(namedCharacters, name, &std::pair<std::string_view, std::string_view>::first);
        return found == std::end(namedCharacters) ? std::string() : std::string(found->second);
    }
    const bool isHex = name.starts_with("#x") || name.starts_with("#X");
    name.remove_prefix(isHex ? 2 : 1);
    uint32_t code = 0;
    const auto [end, error] = std::from_chars(name.data(), name.data() + name.size(), code, isHex ? 16 : 10);
    const bool isCharacter = code > 0 && code < 0x110000 && (code < 0xd800 || code > 0xdfff);
    return error == std::errc() && end == name.data() + name.size() && isCharacter ? Utf8(code)
                                                                                   : std::string();
}

}  // namespace

int ReadInt(std::string_view text) {
    int64_t number = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    return error == std::errc() && end == text.data() + text.size() ? engine::ToMoney(number) : 0;
}

std::string DecodeHtml(std::string_view text) {
    std::string decoded;
    while (!text.empty()) {
        const size_t start = std::min(text.find('&'), text.size());
        decoded += text.substr(0, start);
        text.remove_prefix(start);
        const size_t end = text.find(';');
        const std::string character = end == text.npos ? std::string() : Character(text.substr(1, end - 1));
        if (text.empty()) break;
        decoded += character.empty() ? std::string(1, '&') : character;
        text.remove_prefix(character.empty() ? 1 : end + 1);
    }
    return decoded;
}

}  // namespace casino
