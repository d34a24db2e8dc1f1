// Speaks HTTP, and Socket.IO to the chat's clients, on one port of the loopback address. Makes replies late,
// wrong or short when a fault asks for it.
#pragma once

#include <memory>

namespace service {

class Chat;
class Faults;
class Router;

class WebServer {
public:
    // Takes the port, or a free one for 0. Throws when the port is taken.
    explicit WebServer(int port);
    ~WebServer();
    int Port() const;

    // Begins to answer requests. One thread does it all, so the router, the faults and the chat need
    // no locks.
    void Open(Router& router, Faults& faults, Chat& chat);
    // Lets the request that is being carried out finish, then answers nobody any more.
    void Close();

private:
    struct Listener;
    std::unique_ptr<Listener> listener;
};

}  // namespace service
