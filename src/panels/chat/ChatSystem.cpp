#include "panels/chat/ChatSystem.h"

#include "engine/Log.h"
#include "engine/net/SocketIO.h"
#include "foundation/Settings.h"
#include "panels/chat/ChatSystemInterface.h"
#include "webclient/APIInterface.h"
#include "webclient/chat/ChatClient.h"
#include "webclient/network/Connection.h"

namespace casino {

REGISTER_COMPONENT(ChatSystem);

ChatSystemInterface& ChatSystem::ChatInterface() const { return Need<ChatSystemInterface>(); }

void ChatSystem::OnEnable() {
    Listen(ChatClient::OnConnect, [] { ChatClient::JoinServer(APIInterface::GetUser().avatarURL); });
    Listen(ChatClient::OnHistoryReceived, &ChatSystem::OnHistoryReceived);
    Listen(ChatClient::OnUpdatePeople, &ChatSystem::OnUpdatePeople);
    Listen(ChatClient::OnChatMessageReceived, &ChatSystem::OnChatMessageReceived);
    Listen(ChatClient::OnDisconnect, &ChatSystem::OnDisconnect);
    Listen(ChatClient::OnConnectedElsewhere, &ChatSystem::OnConnectedElsewhere);
    Listen(ChatClient::OnReconnect, [this] { ChatInterface().OnReconnect(); });
}

void ChatSystem::ConnectToChatWhenAble() {
    if (Settings::current.chat.empty()) return engine::log::Debug("The settings name no chat");
    if (!Connection::IsConnected()) return engine::log::Info("No Internet. Cannot Connect to chat server");
    DisconnectClient();
    listeningToChatClient = true;
    ChatClient::Connect(Need<engine::SocketIO>());
}

void ChatSystem::DisconnectClient() {
    listeningToChatClient = false;
    ChatClient::Disconnect();
}

bool ChatSystem::Reconnect() {
    listeningToChatClient = false;
    return ChatClient::Reconnect();
}

// The window connects again when it next hears that the service can be reached.
void ChatSystem::OnDisconnect() {
    if (!std::exchange(listeningToChatClient, false)) return;
    engine::log::Info("Chat client disconnected");
    ChatInterface().ClearChat();
}

void ChatSystem::OnConnectedElsewhere() {
    DisconnectClient();
    ChatInterface().ShowConnectedElsewhereMessage(true);
}

void ChatSystem::OnHistoryReceived(const std::vector<ChatMessage>& history) {
    chatHistory = history;
    waitingForUserListToUpdate = chatUsers.empty();
    if (!waitingForUserListToUpdate) ChatInterface().ShowChatHistory(chatHistory);
}

void ChatSystem::OnUpdatePeople(const std::vector<ChatUser>& users) {
    if (users.empty()) return;
    for (const ChatUser& user : users) Remember(user.username);
    if (std::exchange(waitingForUserListToUpdate, false)) ChatInterface().ShowChatHistory(chatHistory);
}

// The first message of somebody new is shown, but does not join the history.
void ChatSystem::OnChatMessageReceived(const ChatMessage& message) {
    ChatInterface().ShowNewMessage(message);
    if (!chatUsers.contains(message.username)) return Remember(message.username);
    if (chatHistory.size() >= ChatClient::mostMessages) chatHistory.erase(chatHistory.begin());
    chatHistory.push_back(message);
}

void ChatSystem::Remember(const std::string& username) {
    if (chatUsers.size() >= ChatClient::mostPeople) chatUsers.erase(chatUsers.begin());
    chatUsers.insert(username);
}

}  // namespace casino
