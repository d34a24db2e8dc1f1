// A client of a Socket.IO server (protocol 5, on Engine.IO 4) over a WebSocket: named events with arguments
// in JSON, in the main namespace. It never reconnects by itself.
#pragma once

#include <chrono>
#include <memory>
#include <string>

#include <nlohmann/json_fwd.hpp>

#include "engine/core/Component.h"
#include "engine/net/WebSocket.h"

namespace engine {

class SocketIO : public Component {
public:
    // All are raised on the main thread, in a frame. Every Connect is followed by one OnDisconnect: when the
    // connection is closed or lost, or cannot be made. Only disabling the component raises none.
    Event<> OnOpen, OnDisconnect;
    // The event's name, the list of its arguments, and the text that both were read from: it keeps the order
    // of an object's members.
    Event<const std::string&, const nlohmann::json&, std::string_view> OnEvent;

    // Replaces an earlier connection. An address without a path gets the usual "/socket.io/". The proof is an
    // object by which the server can tell who is calling.
    void Connect(const std::string& address, const nlohmann::json& proof);
    void Close();
    // Does nothing unless it is open.
    void Emit(const std::string& name, const nlohmann::json& arguments);

protected:
    void OnFrame() override;
    void OnDisable() override { Drop(); }

private:
    // The server's time is real, however fast a game is played.
    using Clock = std::chrono::steady_clock;
    enum class State : uint8_t { Closed, Connecting, Open, Closing };

    void Drop();
    void Read(std::string_view packet);
    void ReadEvent(std::string text);

    State state = State::Closed;
    std::unique_ptr<WebSocket> line;
    int connection = 0;  // counts the connections, since a handler may begin a new one
    std::string greeting;
    Clock::time_point lastHeard;
    std::chrono::milliseconds longestSilence{};
};

}  // namespace engine
