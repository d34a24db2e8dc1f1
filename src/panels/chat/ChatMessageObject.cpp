#include "panels/chat/ChatMessageObject.h"

#include "engine/ui/Label.h"

namespace casino {

REGISTER_COMPONENT(ChatMessageObject);

void ChatMessageObject::SetMessage(const ChatMessage& message, bool history) {
    using engine::TextBlock;
    constexpr float historyAlpha = 0.7f;
    const std::string name =
        fmt::format("<color=blue>{}</color>: ", TextBlock::WithoutTags(message.username));
    Need<engine::Label>().SetText((message.username.empty() ? "" : name) +
                                  TextBlock::WithoutTags(message.message));
    Object().alpha = history ? historyAlpha : 1;
}

}  // namespace casino
