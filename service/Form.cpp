#include "Form.h"

#include <algorithm>

namespace service {

namespace {

constexpr size_t mostValues = 200;
// Room for a player's picture in two sizes, written as text.
constexpr size_t longestForm = 8 << 20;

}  // namespace

bool Form::Read(std::string_view text) {
    if (text.size() > longestForm) return false;
    while (!text.empty()) {
        const std::string_view pair = text.substr(0, text.find('&'));
        text.remove_prefix(std::min(text.size(), pair.size() + 1));
        if (pair.empty()) continue;
        if (values.size() == mostValues) return false;
        const size_t nameLength = std::min(pair.find('='), pair.size());
        values.emplace(DecodeUrl(pair.substr(0, nameLength), ' '),
                       DecodeUrl(pair.substr(std::min(nameLength + 1, pair.size())), ' '));
    }
    return true;
}

std::string DecodeUrl(std::string_view text, char plus) {
    std::string decoded;
    decoded.reserve(text.size());
    for (size_t at = 0; at < text.size(); ++at) {
        unsigned char byte = 0;
        const char* const code = text.data() + at + 1;
        if (text[at] == '%' && at + 2 < text.size() &&
            std::from_chars(code, code + 2, byte, 16).ptr == code + 2) {
            decoded += static_cast<char>(byte);
            at += 2;
        } else {
            decoded += text[at] == '+' ? plus : text[at];
        }
    }
    return decoded;
}

}  // namespace service
