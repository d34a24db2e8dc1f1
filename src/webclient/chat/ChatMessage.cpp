#include "webclient/chat/ChatMessage.h"

#include <nlohmann/json.hpp>

#include "engine/Letters.h"
#include "foundation/Settings.h"

namespace casino {

namespace {

constexpr size_t longestChatName = 64, longestChatMessage = 1000, longestPicturePath = 500;  // bytes

std::string ShortLine(std::string_view text, size_t longest) {
    std::string line(text.substr(0, engine::StartOfLetter(text, longest)));
    std::ranges::replace_if(
        line, [](unsigned char letter) { return letter < ' '; }, ' ');
    return line;
}

// Phones add skin tones to emoji of hands and faces. Our symbols have no colours, so each tone would show as
// a box of its own.
std::string WithoutSkinTones(std::string text) {
    constexpr std::string_view tones = "\xF0\x9F\x8F";  // and a byte from BB to BF
    for (size_t at = 0; (at = text.find(tones, at)) != text.npos;)
        if (at + 3 < text.size() && static_cast<unsigned char>(text[at + 3]) >= 0xBB)
            text.erase(at, 4);
        else
            ++at;
    return text;
}

std::string Unescape(std::string_view text) {
    // The lengths of JSON's escapes: \n, \u2665, and two of the latter for a letter beyond the first 65,536.
    constexpr std::array<size_t, 3> escapeLengths{2, 6, 12};
    std::string plain;
    while (!text.empty()) {
        std::string letter(1, text.front());
        size_t taken = 1;
        for (const size_t length : escapeLengths) {
            if (text.front() != '\\' || length > text.size()) break;
            const auto read =
                nlohmann::json::parse(fmt::format("\"{}\"", text.substr(0, length)), nullptr, false);
            if (!read.is_string()) continue;
            letter = read;
            taken = length;
            break;
        }
        plain += letter;
        text.remove_prefix(taken);
    }
    return plain;
}

}  // namespace

ChatUser::ChatUser(std::string_view username, std::string_view picturePath)
    : username(ShortLine(username, longestChatName)) {
    if (picturePath.empty()) picturePath = "/i/usr/noimg.jpg";
    if (picturePath.starts_with('/')) picturePath.remove_prefix(1);
    userImageURL = Settings::current.service + ShortLine(picturePath, longestPicturePath);
}

ChatMessage::ChatMessage(std::string_view username, std::string_view message)
    : username(ShortLine(username, longestChatName)),
      message(ShortLine(WithoutSkinTones(Unescape(ShortLine(message, 2 * longestChatMessage))),
                        longestChatMessage)) {}

}  // namespace casino
