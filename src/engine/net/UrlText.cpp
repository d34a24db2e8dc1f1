#include "engine/net/UrlText.h"

#include "engine/store/Digest.h"

namespace engine {

std::string UrlEncode(std::string_view text) {
    constexpr char hex[] = "0123456789ABCDEF";
    std::string encoded;
    for (const char c : text) {
        const auto byte = static_cast<unsigned char>(c);
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') ||
                             c == '-' || c == '.' || c == '_' || c == '~';
        if (isPlain)
            encoded += c;
        else
            encoded += {'%', hex[byte >> 4], hex[byte & 15]};
    }
    return encoded;
}

std::string UrlDecode(std::string_view text) {
    std::string decoded;
    for (size_t i = 0; i < text.size(); ++i) {
        const std::string byte = text[i] == '%' && i + 2 < text.size() ? FromHex(text.substr(i + 1, 2)) : "";
        if (!byte.empty()) {
            decoded += byte;
            i += 2;
        } else {
            decoded += text[i] == '+' ? ' ' : text[i];
        }
    }
    return decoded;
}

std::string FormEncode(const NamedTexts& fields) {
    std::string form;
    for (const auto& [name, value] : fields) {
        if (!form.empty()) form += '&';
        form += UrlEncode(name) + '=' + UrlEncode(value);
    }
    return form;
}

}  // namespace engine
