#include "SocketClient.h"

#include <utility>

#include "Chat.h"
#include "Secrets.h"

namespace service {

namespace {

// A client that does not read is not waited for.
constexpr size_t mostUnsentPackets = 1000;

}  // namespace

SocketClient::SocketClient(Chat& chat, std::function<void()> onNews) : chat(chat), onNews(std::move(onNews)) {
    constexpr int64_t pingMilliseconds = std::chrono::milliseconds(pingInterval).count();
    const json handshake{{"sid", RandomKey()},
                         {"upgrades", json::array()},
                         {"pingInterval", pingMilliseconds},
                         {"pingTimeout", pingMilliseconds},
                         {"maxPayload", largestPacket}};
    Send("0" + handshake.dump());
}

void SocketClient::Ping() {
    if (!isConnected) return Dismiss();
    Send("2");
}

void SocketClient::Read(const std::string& packet) {
    if (isDismissed) return;
    try {
        Interpret(packet);
    } catch (const std::exception&) {
        Dismiss();
    }
}

// The first digit is Engine.IO's type (1 close, 2 ping, 3 pong, 4 message), the second Socket.IO's (0
// connect, 1 disconnect, 2 event, 4 refusal).
void SocketClient::Interpret(const std::string& packet) {
    if (packet.starts_with("40") && !isConnected) {
        isConnected = chat.Admit(*this, json::parse(packet.substr(2), nullptr, false));
        if (isConnected) return Send("40" + json{{"sid", RandomKey()}}.dump());
        Send(R"(44{"message":"Not allowed"})");
        Dismiss();
    } else if (packet.starts_with("42") && isConnected) {
        chat.Hear(*this, json::parse(packet.substr(2)));
    } else if (packet == "1" || packet == "41") {
        Dismiss();
    }
}

void SocketClient::Leave() {
    Dismiss();
    if (std::exchange(isConnected, false)) chat.Leave(*this);
}

void SocketClient::Emit(const json& event) {
    Send("42" + event.dump(-1, ' ', false, json::error_handler_t::replace));
}

void SocketClient::Dismiss() {
    isDismissed = true;
    onNews();
}

void SocketClient::Send(std::string packet) {
    if (outgoing.size() >= mostUnsentPackets) Dismiss();
    if (isDismissed) return;
    outgoing.push_back(std::move(packet));
    onNews();
}

}  // namespace service
