// One caller of the chat, at the server's end of Socket.IO (protocol 5, on Engine.IO 4). The web server
// carries its packets over a WebSocket.
#pragma once

#include <chrono>
#include <deque>
#include <functional>
#include <string>

#include <nlohmann/json_fwd.hpp>

namespace service {

class Chat;

class SocketClient {
public:
    // `onNews` is called when there is something to send, and when the client is dismissed.
    SocketClient(Chat& chat, std::function<void()> onNews);
    SocketClient(const SocketClient&) = delete;
    SocketClient& operator=(const SocketClient&) = delete;

    // The event is a list: its name, then its arguments.
    void Emit(const nlohmann::json& event);
    // Closes the connection once the client has been sent what was emitted to it. Whatever the client sends
    // from now on is ignored.
    void Dismiss();

    // For the web server.
    static constexpr std::chrono::seconds pingInterval{20};
    static constexpr size_t largestPacket = 16 << 10;
    std::deque<std::string> outgoing;
    bool IsDismissed() const { return isDismissed; }
    void Read(const std::string& packet);
    void Ping();
    void Leave();

private:
    void Interpret(const std::string& packet);
    void Send(std::string packet);

    Chat& chat;
    std::function<void()> onNews;
    bool isConnected = false, isDismissed = false;
};

}  // namespace service
