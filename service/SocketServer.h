// The server's side of Socket.IO (protocol 5, on Engine.IO 4), over WebSockets only. It has no port of its
// own: the web server hands it the connections that are meant for it.
#pragma once

#include <deque>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

#include <nlohmann/json_fwd.hpp>

struct lws;
struct lws_context;

namespace service {

class SocketServer {
public:
    using Client = lws*;

    // All are called on one thread, and only they may emit. A client is turned away when its handler throws.
    struct Handlers {
        // Whether the caller may come in, by what it presents.
        std::function<bool(Client, const nlohmann::json& proof)> onConnect;
        // The event is a list: its name, then its arguments.
        std::function<void(Client, const nlohmann::json& event)> onEvent;
        std::function<void(Client)> onDisconnect;
    };

    // Serves from now on, on a thread of its own, until the program ends.
    void Open(Handlers newHandlers);
    // From any thread: a connection whose request has not been read yet.
    void Adopt(int connection);

    void Emit(Client client, const nlohmann::json& event);
    // After what has been emitted to it. Nothing that it says is heard any more.
    void Dismiss(Client client);

private:
    struct Line {
        std::string arriving;
        std::deque<std::string> outgoing;
        bool isConnected = false, isDismissed = false, owesPong = false;
    };

    int Hear(Client client, int reason, std::string_view bytes);
    void AdoptWaiting();
    void Greet(Client client);
    bool Ping(Client client);
    bool Receive(Client client, std::string_view piece);
    void Read(Client client, std::string_view packet);
    void Send(Client client, const std::string& packet);
    bool Write(Client client);

    Handlers handlers;
    lws_context* context = nullptr;
    std::map<Client, Line> lines;

    std::mutex adopting;
    std::vector<int> waiting;
};

}  // namespace service
