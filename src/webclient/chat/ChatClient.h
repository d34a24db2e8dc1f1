// Speaks to the operator's chat: joins it as the signed-in player, enters the app's one room, sends messages,
// and turns what the server says into events. When to connect and reconnect is the chat window's decision.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Event.h"
#include "webclient/chat/ChatMessage.h"

namespace engine {
class SocketIO;
}

namespace casino {

class ChatClient {
public:
    // Of longer lists, the latest messages and the first people are taken.
    static constexpr size_t mostMessages = 100, mostPeople = 1000;

    static inline engine::Event<> OnConnect, OnDisconnect;
    // The connection that Reconnect closed has ended.
    static inline engine::Event<> OnReconnect;
    // The same account has joined from another device.
    static inline engine::Event<> OnConnectedElsewhere;
    static inline engine::Event<const ChatMessage&> OnChatMessageReceived;
    static inline engine::Event<const std::vector<ChatMessage>&> OnHistoryReceived;
    static inline engine::Event<const std::vector<ChatUser>&> OnUpdatePeople;
    static inline engine::Event<const std::string&> OnUpdate, OnRoomReceived;

    // Connects to the address that the service has named last.
    static void Connect(engine::SocketIO& theSocket);
    // Both say whether a connection was open. One that is still being made ends too.
    static bool Disconnect();
    static bool Reconnect();

    static void JoinServer(const std::string& avatarURL);
    static void JoinRoom(const std::string& id);
    // False when the room has not been joined: then nothing is sent.
    static bool SendChatMessage(const std::string& message);

    static bool IsOpened();
    static bool IsChatReady();
};

}  // namespace casino
