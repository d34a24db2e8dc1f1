#include "webclient/chat/ChatClient.h"

#include <sstream>

#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "engine/core/RunState.h"
#include "engine/net/SocketIO.h"
#include "foundation/LocalTime.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"

namespace casino {

namespace {

using nlohmann::json;

constexpr std::string_view targetRoomName = "app";

struct ChatState {
    bool opened = false, serverJoined = false, roomJoined = false;
    bool reconnect = false;
    std::string roomID;
    engine::Ref<engine::SocketIO> socket;
    std::vector<engine::Subscription> listeners;  // they stay on a closed socket, to hear of its end
};

ChatState& State() { return engine::RunState<ChatState>(); }

// These give null, or the empty text, where the server has left something out or sent another kind of value.
const json& Member(const json& object, const char* name) {
    static const json nothing;
    return object.contains(name) ? object[name] : nothing;
}
std::string TextOf(const json& value) { return value.is_string() ? value.get<std::string>() : ""; }

void ReadHistory(const json& items) {
    std::vector<ChatMessage> history;
    for (size_t at = items.size() - std::min(items.size(), ChatClient::mostMessages); at < items.size();
         ++at) {
        if (!items[at].is_string()) continue;
        const std::string item = items[at];
        if (const size_t colon = item.find(':'); colon != item.npos)
            history.emplace_back(item.substr(0, colon), item.substr(colon + 1));
        else
            history.emplace_back("", item);
    }
    ChatClient::OnHistoryReceived.Raise(history);
}

void ReadPeople(const json& people) {
    if (!people.is_array()) return;
    std::vector<ChatUser> users;
    for (const json& person : people)
        if (users.size() < ChatClient::mostPeople)
            users.emplace_back(TextOf(Member(person, "name")),
                               TextOf(Member(Member(person, "customParams"), "pic")));
    ChatClient::OnUpdatePeople.Raise(users);
}

void ReadMessage(const json& sender, const std::string& message) {
    if (!sender.contains("name")) engine::log::Info("NO USERNAME!");
    ChatClient::OnChatMessageReceived.Raise({TextOf(Member(sender, "name")), message});
}

// The first list has the rooms, whatever its name. Only the event's text tells which that is.
void ReadRoomList(const json& lists, std::string_view event) {
    if (State().roomJoined || lists.empty()) return;
    json first;
    std::istringstream(std::string(event.substr(event.find('{') + 1))) >> first;
    for (const json& room : lists[first.get<std::string>()]) {
        if (TextOf(Member(room, "name")) != targetRoomName || !Member(room, "id").is_string()) continue;
        State().roomID = room["id"];
        ChatClient::JoinRoom(State().roomID);
    }
    ChatClient::OnRoomReceived.Raise(State().roomID);
}

void OnSocketEvent(const std::string& name, const json& arguments, std::string_view text) {
    const size_t count = arguments.size();
    const bool hasObject = (count == 1 || count == 3) && arguments[0].is_object();
    if (count == 0 || hasObject) {
        if (name == "joined") State().serverJoined = true;
        if (name == "sendRoomID") State().roomJoined = true;
        if (name == "newconnect") ChatClient::OnConnectedElsewhere.Raise();
        if (name == "roomList" && hasObject) ReadRoomList(arguments[0], text);
        if (name == "update-people" && hasObject) ReadPeople(Member(arguments[0], "people"));
    } else if (name == "history" && count == 1 && arguments[0].is_array()) {
        ReadHistory(arguments[0]);
    } else if (name == "update" && count == 1 && arguments[0].is_string()) {
        ChatClient::OnUpdate.Raise(TextOf(arguments[0]));
    } else if (name == "chat" && count == 3 && arguments[0].is_number() && arguments[2].is_string()) {
        ReadMessage(arguments[1], TextOf(arguments[2]));
    }
}

void OnSocketOpen() {
    State().opened = true;
    ChatClient::OnConnect.Raise();
}

void OnSocketDisconnect() {
    ChatState& state = State();
    state.opened = state.serverJoined = state.roomJoined = false;
    state.socket = nullptr;
    const bool wasAskedFor = std::exchange(state.reconnect, false);
    ChatClient::OnDisconnect.Raise();
    if (wasAskedFor) ChatClient::OnReconnect.Raise();
}

}  // namespace

void ChatClient::Connect(engine::SocketIO& theSocket) {
    ChatState& state = State();
    if (state.opened) return engine::log::Info("Already opened");
    engine::log::Info("Chat Connect - False");
    for (engine::Subscription& listener : state.listeners) listener.End();
    state = {.socket = &theSocket,
             .listeners = {theSocket.OnOpen.Add(OnSocketOpen), theSocket.OnEvent.Add(OnSocketEvent),
                           theSocket.OnDisconnect.Add(OnSocketDisconnect)}};
    // "joinserver" only claims who the player is. The token proves it.
    const LoginResponse& login = Persistence::Login();
    theSocket.Connect(MotherAPI::ChatAddress(), {{"lmid", login.lmid}, {"token", login.token}});
}

bool ChatClient::Disconnect() {
    ChatState& state = State();
    if (state.socket) state.socket->Close();
    state.socket = nullptr;
    state.serverJoined = state.roomJoined = false;
    return std::exchange(state.opened, false);
}

bool ChatClient::Reconnect() { return State().reconnect = Disconnect(); }

void ChatClient::JoinServer(const std::string& avatarURL) {
    if (!IsOpened()) return engine::log::Info("Cannot join server, socket is not open");
    if (State().serverJoined) return engine::log::Info("Server already joined.");
    const UserDetailsResponse& user = Persistence::UserDetails();
    State().socket->Emit(
        "joinserver", json::array({user.formattedName, "mobile", {{"uid", user.lmid}, {"pic", avatarURL}}}));
}

void ChatClient::JoinRoom(const std::string& id) {
    if (IsOpened() && !State().roomJoined) State().socket->Emit("joinRoom", json::array({id}));
}

bool ChatClient::SendChatMessage(const std::string& message) {
    if (!IsChatReady()) {
        engine::log::Warning("A chat message was not sent: the room is {}",
                             State().opened ? "not joined" : "out of reach");
        return false;
    }
    State().socket->Emit("send", json::array({LocalTime::Text(LocalTime::dateAndTime), message}));
    return true;
}

bool ChatClient::IsOpened() { return State().opened && State().socket; }

bool ChatClient::IsChatReady() { return IsOpened() && State().serverJoined && State().roomJoined; }

}  // namespace casino
