// The chat's one room. Gold and silver members listen, gold members speak, each from one device at a time.
// Who somebody is follows from their sign-in, whatever they say of themselves.
#pragma once

#include <map>

#include "Accounts.h"
#include "SocketClient.h"

namespace service {

class Chat {
public:
    static constexpr const char* path = "/chat/";

    Chat(const Context& context, Accounts& accounts);

    // Whether the caller may come in, by what it presents. If so, it is heard until it leaves; when Hear
    // throws, it is turned away.
    bool Admit(SocketClient& client, const json& proof);
    void Hear(SocketClient& client, const json& event);
    void Leave(SocketClient& client);

private:
    struct Visitor {
        Form proof;
        int64_t account = 0;
        std::string name, picture;
        bool hasJoined = false, isInRoom = false;
    };

    // Null unless the sign-in counts and its account may chat, as things stand now.
    json AccountOf(const Form& proof) const;
    void JoinServer(SocketClient& client);
    void JoinRoom(SocketClient& client);
    void Say(SocketClient& client, const std::string& message);
    void TellWhoIsHere();
    void TellRoom(const json& event);

    Database& database;
    Accounts& accounts;
    std::map<SocketClient*, Visitor> visitors;
};

}  // namespace service
