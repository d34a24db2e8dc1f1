#include "Chat.h"

namespace service {

namespace {

constexpr const char* roomId = "room-1";
constexpr int keptMessages = 50;
constexpr size_t longestMessage = 1000;  // bytes

// The app reads backslashes as escapes.
std::string Escaped(const std::string& message) {
    std::string escaped;
    for (const char letter : message) escaped.append(letter == '\\' ? 2 : 1, letter);
    return escaped;
}

}  // namespace

Chat::Chat(const Context& context, Accounts& accounts) : database(context.database), accounts(accounts) {
    database.Run(
        "CREATE TABLE IF NOT EXISTS chat(id INTEGER PRIMARY KEY, name TEXT NOT NULL, message TEXT NOT NULL)");
}

json Chat::AccountOf(const Form& proof) const {
    const json account = accounts.Caller(proof);
    const bool mayChat = !account.is_null() && account["allowchat"] == 1 &&
                         (account["level"] == "g" || account["level"] == "s");
    return mayChat ? account : json();
}

bool Chat::Admit(SocketClient& client, const json& proof) {
    if (!proof.is_object()) return false;
    const Form form{{{"lmid", std::to_string(proof.value("lmid", 0))}, {"token", proof.value("token", "")}}};
    const json account = AccountOf(form);
    if (account.is_null()) return false;
    std::string name = account[account["nickname"].is_null() ? "firstname" : "nickname"];
    // In the history a colon ends the name.
    std::erase(name, ':');
    visitors[&client] = {form, account["id"], name, account["avatar"]};
    return true;
}

void Chat::Hear(SocketClient& client, const json& event) {
    const Visitor& visitor = visitors.at(&client);
    const json& name = event.at(0);
    if (name == "joinserver" && !visitor.hasJoined) JoinServer(client);
    if (name == "joinRoom" && visitor.hasJoined && !visitor.isInRoom && event.at(1) == roomId)
        JoinRoom(client);
    if (name == "send" && visitor.isInRoom) Say(client, event.at(2).get_ref<const std::string&>());
}

void Chat::JoinServer(SocketClient& client) {
    Visitor& newcomer = visitors.at(&client);
    for (auto& [other, visitor] : visitors) {
        if (!visitor.hasJoined || visitor.account != newcomer.account) continue;
        visitor.hasJoined = visitor.isInRoom = false;
        other->Emit(json::array({"newconnect"}));
        other->Dismiss();
    }
    newcomer.hasJoined = true;
    client.Emit(json::array({"joined"}));
    const json room{{"name", "app"}, {"id", roomId}};
    client.Emit(json::array({"roomList", {{"rooms", json::array({room})}}}));
}

void Chat::JoinRoom(SocketClient& client) {
    visitors.at(&client).isInRoom = true;
    TellWhoIsHere();
    json history = json::array();
    for (const json& row : database.Rows("SELECT name, message FROM chat ORDER BY id"))
        history.push_back(row["name"].get<std::string>() + ":" + Escaped(row["message"]));
    client.Emit(json::array({"history", history}));
    client.Emit(json::array({"sendRoomID", {{"id", roomId}}}));
}

void Chat::Say(SocketClient& client, const std::string& message) {
    const Visitor& visitor = visitors.at(&client);
    const json account = AccountOf(visitor.proof);
    if (account.is_null()) return client.Dismiss();
    if (account["level"] != "g" || message.empty() || message.size() > longestMessage) return;
    const int64_t id = database.Run("INSERT INTO chat(name, message) VALUES(?, ?)", visitor.name, message);
    database.Run("DELETE FROM chat WHERE id <= ?", id - keptMessages);
    TellRoom(json::array({"chat", Now() * 1000, {{"name", visitor.name}}, Escaped(message)}));
}

void Chat::Leave(SocketClient& client) {
    if (visitors.extract(&client).mapped().isInRoom) TellWhoIsHere();
}

void Chat::TellWhoIsHere() {
    json people = json::array();
    for (const auto& [client, visitor] : visitors)
        if (visitor.isInRoom)
            people.push_back({{"name", visitor.name}, {"customParams", {{"pic", "/" + visitor.picture}}}});
    TellRoom(json::array({"update-people", {{"people", people}}}));
}

void Chat::TellRoom(const json& event) {
    for (const auto& [client, visitor] : visitors) {
        if (!visitor.isInRoom) continue;
        // Somebody may have lost the right to listen since they came.
        AccountOf(visitor.proof).is_null() ? client->Dismiss() : client->Emit(event);
    }
}

}  // namespace service
