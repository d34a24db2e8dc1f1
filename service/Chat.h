// The members' chat, which has one room. Gold and silver members listen, gold members speak, each from one
// device at a time. Who somebody is follows from their sign-in, not from what they say about themselves.
#pragma once

#include <map>

#include "Accounts.h"
#include "SocketClient.h"

namespace service {

class Chat {
public:
    static constexpr const char* path = "/chat/";

    Chat(const Context& context, Accounts& accounts);

    // Returns whether the client may come in: `proof` has to hold the sign-in of a member who may chat. Until
    // the client leaves, its events go to Hear; when Hear throws, the client is dismissed.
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

    // Null unless the sign-in is valid and its account may chat at this moment.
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
