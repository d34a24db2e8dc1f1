// One message in the chat's list, as high as its text. Those of the history are paler than new ones.
#pragma once

#include "engine/core/Component.h"
#include "webclient/chat/ChatMessage.h"

namespace casino {

class ChatMessageObject : public engine::Component {
public:
    void SetMessage(const ChatMessage& message, bool history);
};

}  // namespace casino
