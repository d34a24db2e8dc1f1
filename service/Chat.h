// The chat's one room. Gold and silver members listen, gold members speak, each from one device at a time.
// Who somebody is follows from their sign-in, whatever they say of themselves.
#pragma once

#include <map>

#include "Accounts.h"
#include "SocketServer.h"

namespace service {

class Chat {
public:
    static constexpr const char* path = "/chat/";

    Chat(const Context& context, Accounts& accounts);

    // The chat takes its turn with the router's requests, since they share the database.
    void Open(Router& router);
    void Adopt(int connection) { server.Adopt(connection); }

private:
    using Client = SocketServer::Client;
    struct Visitor {
        Form proof;
        int64_t account = 0;
        std::string name, picture;
        bool hasJoined = false, isInRoom = false;
    };

    // Null unless the sign-in counts and its account may chat, as things stand now.
    json AccountOf(const Form& proof) const;
    bool Admit(Client client, const json& proof);
    void Hear(Client client, const json& event);
    void JoinServer(Client client);
    void JoinRoom(Client client);
    void Say(Client client, const std::string& message);
    void Leave(Client client);
    void TellWhoIsHere();
    void TellRoom(const json& event);

    Database& database;
    Accounts& accounts;
    SocketServer server;
    std::map<Client, Visitor> visitors;
};

}  // namespace service
