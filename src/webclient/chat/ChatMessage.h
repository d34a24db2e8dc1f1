// Who is in the chat, and what somebody has said there. Both come from outside: they are cut short, and hold
// no control characters.
#pragma once

#include <string>
#include <string_view>

namespace casino {

struct ChatUser {
    // The picture's path lies under the site's address; without a path it is the site's placeholder.
    ChatUser(std::string_view username, std::string_view picturePath);

    std::string username;
    std::string userImageURL;
};

struct ChatMessage {
    // In the message, escapes such as \u2665 become what they stand for; malformed ones stay as they are.
    ChatMessage(std::string_view username, std::string_view message);

    std::string username;
    std::string message;
};

}  // namespace casino
