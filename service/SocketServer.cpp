#include "SocketServer.h"

#include <thread>
#include <utility>

#include <fcntl.h>
#include <libwebsockets.h>
#include <nlohmann/json.hpp>

#include "Secrets.h"

namespace service {

using nlohmann::json;

namespace {

// A ping has to be answered before the next.
constexpr int pingMilliseconds = 20'000;
constexpr size_t largestPacket = 16 << 10;
// Whoever does not read is not waited for.
constexpr size_t mostUnsentPackets = 1000;
constexpr unsigned mostConnections = 256;

}  // namespace

void SocketServer::Open(Handlers newHandlers) {
    handlers = std::move(newHandlers);
    const auto hear = [](lws* client, lws_callback_reasons reason, void*, void* bytes, size_t count) {
        auto& self = *static_cast<SocketServer*>(lws_context_user(lws_get_context(client)));
        return self.Hear(client, reason, {static_cast<const char*>(bytes), bytes ? count : 0});
    };
    static const lws_protocols protocols[] = {{.name = "text", .callback = hear}, {}};
    lws_set_log_level(0, nullptr);
    lws_context_creation_info setUp{};
    setUp.port = CONTEXT_PORT_NO_LISTEN_SERVER;
    setUp.protocols = protocols;
    setUp.user = this;
    setUp.gid = setUp.uid = -1;
    setUp.fd_limit_per_thread = mostConnections;
    context = lws_create_context(&setUp);
    if (!context) throw std::runtime_error("the WebSocket library does not start");
    std::thread([this] {
        while (lws_service(context, 0) >= 0) AdoptWaiting();
    }).detach();
}

void SocketServer::Adopt(int connection) {
    fcntl(connection, F_SETFL, O_NONBLOCK);
    const std::lock_guard lock(adopting);
    waiting.push_back(connection);
    lws_cancel_service(context);
}

void SocketServer::AdoptWaiting() {
    const std::lock_guard lock(adopting);
    for (const int connection : std::exchange(waiting, {})) lws_adopt_socket(context, connection);
}

// Anything but 0 ends the connection.
int SocketServer::Hear(Client client, int reason, std::string_view bytes) {
    switch (reason) {
        case LWS_CALLBACK_HTTP:
            lws_return_http_status(client, HTTP_STATUS_BAD_REQUEST, nullptr);
            return -1;
        case LWS_CALLBACK_ESTABLISHED:
            Greet(client);
            return 0;
        case LWS_CALLBACK_TIMER:
            return Ping(client) ? 0 : -1;
        case LWS_CALLBACK_RECEIVE:
            return Receive(client, bytes) ? 0 : -1;
        case LWS_CALLBACK_SERVER_WRITEABLE:
            return Write(client) ? 0 : -1;
        case LWS_CALLBACK_CLOSED:
            if (const auto line = lines.extract(client); line && line.mapped().isConnected)
                handlers.onDisconnect(client);
            return 0;
        default:
            return 0;
    }
}

void SocketServer::Greet(Client client) {
    lines[client] = {};
    const json handshake{{"sid", RandomKey()},
                         {"upgrades", json::array()},
                         {"pingInterval", pingMilliseconds},
                         {"pingTimeout", pingMilliseconds},
                         {"maxPayload", largestPacket}};
    Send(client, "0" + handshake.dump());
    lws_set_timer_usecs(client, pingMilliseconds * LWS_US_PER_MS);
}

bool SocketServer::Ping(Client client) {
    Line& line = lines[client];
    if (!line.isConnected || std::exchange(line.owesPong, true)) return false;
    Send(client, "2");
    lws_set_timer_usecs(client, pingMilliseconds * LWS_US_PER_MS);
    return true;
}

bool SocketServer::Receive(Client client, std::string_view piece) {
    Line& line = lines[client];
    if (line.isDismissed) return true;
    line.arriving += piece;
    if (line.arriving.size() > largestPacket) return false;
    if (!lws_is_final_fragment(client)) return true;
    try {
        Read(client, std::exchange(line.arriving, {}));
    } catch (const std::exception&) {
        Dismiss(client);
    }
    return true;
}

// The first digit is Engine.IO's type (1 close, 3 pong, 4 message), the second Socket.IO's (0 connect,
// 1 disconnect, 2 event, 4 refusal).
void SocketServer::Read(Client client, std::string_view packet) {
    Line& line = lines[client];
    if (packet == "3") {
        line.owesPong = false;
    } else if (packet.starts_with("40") && !line.isConnected) {
        line.isConnected = handlers.onConnect(client, json::parse(packet.substr(2), nullptr, false));
        if (line.isConnected) return Send(client, "40" + json{{"sid", RandomKey()}}.dump());
        Send(client, R"(44{"message":"Not allowed"})");
        Dismiss(client);
    } else if (packet.starts_with("42") && line.isConnected) {
        handlers.onEvent(client, json::parse(packet.substr(2)));
    } else if (packet == "1" || packet == "41") {
        Dismiss(client);
    }
}

void SocketServer::Emit(Client client, const json& event) {
    Send(client, "42" + event.dump(-1, ' ', false, json::error_handler_t::replace));
}

void SocketServer::Dismiss(Client client) {
    lines[client].isDismissed = true;
    lws_callback_on_writable(client);
}

void SocketServer::Send(Client client, const std::string& packet) {
    Line& line = lines[client];
    if (line.outgoing.size() >= mostUnsentPackets) Dismiss(client);
    if (line.isDismissed) return;
    // The library writes the frame's head before the text.
    line.outgoing.push_back(std::string(LWS_PRE, '\0') + packet);
    lws_callback_on_writable(client);
}

bool SocketServer::Write(Client client) {
    Line& line = lines[client];
    if (line.outgoing.empty()) return !line.isDismissed;
    std::string packet = std::move(line.outgoing.front());
    line.outgoing.pop_front();
    lws_callback_on_writable(client);
    return lws_write(client, reinterpret_cast<unsigned char*>(packet.data()) + LWS_PRE,
                     packet.size() - LWS_PRE, LWS_WRITE_TEXT) >= 0;
}

}  // namespace service
