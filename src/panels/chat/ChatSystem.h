// Stands between the chat window and the chat client: joins once a connection is open, and remembers the
// people and what they have said.
#pragma once

#include <set>

#include "engine/core/Component.h"
#include "webclient/chat/ChatMessage.h"

namespace casino {

class ChatSystemInterface;

class ChatSystem : public engine::Component {
public:
    // From the attempt to connect until the connection has ended.
    bool IsListening() const { return listeningToChatClient; }

    void ConnectToChatWhenAble();
    void DisconnectClient();
    // True when a connection was open: the window hears of its end by OnReconnect.
    bool Reconnect();

    const std::vector<ChatMessage>& GetChatHistory() const { return chatHistory; }
    // Null while nothing has been said.
    const ChatMessage* GetLastMessage() const { return chatHistory.empty() ? nullptr : &chatHistory.back(); }

protected:
    void OnEnable() override;
    void OnDisable() override { DisconnectClient(); }

private:
    ChatSystemInterface& ChatInterface() const;
    void OnHistoryReceived(const std::vector<ChatMessage>& history);
    void OnUpdatePeople(const std::vector<ChatUser>& users);
    void OnChatMessageReceived(const ChatMessage& message);
    void OnDisconnect();
    void OnConnectedElsewhere();
    void Remember(const std::string& username);

    bool listeningToChatClient = false;
    std::vector<ChatMessage> chatHistory;
    std::set<std::string> chatUsers;
    bool waitingForUserListToUpdate = false;  // before a history can be shown
};

}  // namespace casino
