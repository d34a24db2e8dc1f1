#include "engine/net/SocketIO.h"

#include <nlohmann/json.hpp>

#include "engine/net/WebAddress.h"

namespace engine {

REGISTER_COMPONENT(SocketIO);

namespace {

using nlohmann::json;

// How packets begin: Engine.IO's type, and in a message Socket.IO's.
namespace packets {
constexpr std::string_view open = "0", close = "1", ping = "2", pong = "3";
constexpr std::string_view connect = "40", disconnect = "41", event = "42", refusal = "44";
// The bytes follow in frames of their own. In the event an object stands in their place.
constexpr std::string_view eventWithBytes = "45";
}  // namespace packets

constexpr std::chrono::seconds longestHandshake(20);

std::string Packet(std::string_view type, const json& content) {
    return std::string(type) + content.dump(-1, ' ', false, json::error_handler_t::replace);
}

std::string WithTransport(const std::string& address) {
    const WebAddress parts(address);
    if (parts.Query().find("EIO=") != std::string::npos) return address;
    return fmt::format("{}://{}{}{}?{}EIO=4&transport=websocket", parts.Scheme(), parts.Host(),
                       parts.Port().empty() ? "" : ":" + parts.Port(),
                       parts.Path() == "/" ? "/socket.io/" : parts.Path(),
                       parts.Query().empty() ? "" : parts.Query() + "&");
}

// Where somebody's text was cut in the middle of an emoji, servers pass on the half, as "\ud83d", and the reader
// of JSON refuses the whole event. Emoji that a server writes as two halves are lost here too.
std::string WithoutHalfLetters(std::string text) {
    for (size_t at = 0; (at = text.find('\\', at)) != text.npos; at += 2)
        if (text.compare(at, 3, "\\ud") == 0 && text[at + 3] >= '8') text.replace(at + 2, 4, "fffd");
    return text;
}

std::chrono::milliseconds TimeOf(const json& handshake, const char* name) {
    constexpr double usual = 25'000, longest = 600'000;
    const auto found = handshake.find(name);
    const double told = found != handshake.end() && found->is_number() ? found->get<double>() : usual;
    return std::chrono::milliseconds(static_cast<int>(std::clamp(told, 0.0, longest)));
}

}  // namespace

void SocketIO::Connect(const std::string& address, const json& proof) {
    Drop();
    try {
        line = std::make_unique<WebSocket>(WithTransport(address));
    } catch (const std::runtime_error&) {  // the computer has no file or no thread left
        state = State::Closing;
        return;
    }
    state = State::Connecting;
    greeting = Packet(packets::connect, proof);
    lastHeard = Clock::now();
    longestSilence = longestHandshake;
}

void SocketIO::Close() {
    if (state == State::Closed) return;
    Drop();
    state = State::Closing;
}

void SocketIO::Drop() {
    state = State::Closed;
    ++connection;
    line = nullptr;
}

void SocketIO::Emit(const std::string& name, const json& arguments) {
    if (state != State::Open) return;
    json event = arguments;
    event.insert(event.begin(), name);
    line->Send(Packet(packets::event, event));
}

void SocketIO::OnFrame() {
    if (state == State::Closing) {
        state = State::Closed;
        return OnDisconnect.Raise();
    }
    if (!line) return;
    const bool hasEnded = line->HasEnded();  // asked first, so that its last packets are read
    const int reading = connection;
    for (const std::string& packet : line->Take()) {
        lastHeard = Clock::now();
        Read(packet);
        if (connection != reading) return;
    }
    if (hasEnded || Clock::now() - lastHeard > longestSilence) Close();
}

void SocketIO::Read(std::string_view packet) {
    if (packet.starts_with(packets::open)) {
        const json handshake = json::parse(packet.substr(packets::open.size()), nullptr, false);
        longestSilence = TimeOf(handshake, "pingInterval") + TimeOf(handshake, "pingTimeout");
        line->Send(greeting);
    } else if (packet == packets::ping) {
        line->Send(std::string(packets::pong));
    } else if (packet.starts_with(packets::connect) && state == State::Connecting) {
        state = State::Open;
        OnOpen.Raise();
    } else if (packet.starts_with(packets::event) || packet.starts_with(packets::eventWithBytes)) {
        ReadEvent(std::string(packet.substr(packets::event.size())));
    } else if (packet == packets::close || packet == packets::disconnect ||
               packet.starts_with(packets::refusal)) {
        Close();
    }
}

void SocketIO::ReadEvent(std::string text) {
    // The numbers in front count the frames of bytes ("1-"), and ask for a receipt. We give none.
    text.erase(0, text.find_first_not_of("0123456789-"));
    // An ordered_json would compare each member with all others, and a long event would hold up the game.
    json event = json::parse(text, nullptr, false);
    if (event.is_discarded()) {
        text = WithoutHalfLetters(std::move(text));
        event = json::parse(text, nullptr, false);
    }
    if (!event.is_array() || event.empty() || !event[0].is_string()) return;
    const std::string name = event[0];
    event.erase(0);
    OnEvent.Raise(name, event, text);
}

}  // namespace engine
