// One WebSocket connection that carries texts. It lives on a thread of its own, so that no look-up and no
// handshake holds up a frame; what arrives waits there until it is taken.
#pragma once

#include <memory>
#include <string>
#include <vector>

namespace engine {

class WebSocket {
public:
    // Begins to connect. "wss" (or "https") checks the server's certificate and name; "ws" (or "http") is for
    // this machine only. With any other address the connection ends at once.
    explicit WebSocket(const std::string& address);
    // Closes it, and leaves the thread to end by itself.
    ~WebSocket();

    // Texts leave in order, as soon as the connection is open.
    void Send(const std::string& text);
    void Close();

    // The texts that have come since the last call. Those beyond a megabyte are passed over.
    std::vector<std::string> Take();
    // Closed, lost, or never made. Texts may still wait to be taken.
    bool HasEnded() const;

private:
    class Line;
    std::shared_ptr<Line> line;  // the thread keeps it too, since a name look-up can outlast the app
};

}  // namespace engine
