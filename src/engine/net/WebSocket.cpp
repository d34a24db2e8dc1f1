#include "engine/net/WebSocket.h"

#include <atomic>
#include <deque>
#include <mutex>
#include <thread>

#include <libwebsockets.h>
#include <openssl/crypto.h>

#include "engine/net/WebAddress.h"

namespace engine {

namespace {

// When the app ends, a connection's thread can still be at work, for instance looking up a name. So OpenSSL must
// not free its memory then. It listens to this only before its first use, and httplib uses it while it is loaded:
// tests that link httplib must not end during a connection's handshake.
[[maybe_unused]] const int keepsMemory = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

}  // namespace

class WebSocket::Line {
public:
    explicit Line(const std::string& address) : address(address) {}

    void Run() {
        const bool isSecure = address.Scheme() == "wss" || address.Scheme() == "https";
        const bool isPlain = address.Scheme() == "ws" || address.Scheme() == "http";
        if (isSecure || (isPlain && address.IsThisMachine())) Serve(isSecure);
        hasEnded = true;
    }

    void Send(const std::string& text) {
        const std::lock_guard lock(mutex);
        // The library writes the frame's head before the text.
        outgoing.push_back(std::string(LWS_PRE, '\0') + text);
        if (context) lws_cancel_service(context);
    }

    void Close() {
        const std::lock_guard lock(mutex);
        isOver = true;
        if (context) lws_cancel_service(context);
    }

    std::vector<std::string> Take() {
        const std::lock_guard lock(mutex);
        untakenBytes = 0;
        return std::exchange(incoming, {});
    }

    std::atomic<bool> hasEnded = false;

private:
    static constexpr size_t mostUntakenBytes = 1 << 20, mostUntakenTexts = 4096;

    // Every context that is made with TLS sets up again what all of them share, which breaks those that are
    // running. So only this one is made with TLS, and the others ask for it in their virtual host.
    static void PrepareLibrary() {
        lws_set_log_level(0, nullptr);
        lws_context_creation_info setUp = PlainSetUp();
        setUp.options |= LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
        lws_context_destroy(lws_create_context(&setUp));
    }

    static lws_context_creation_info PlainSetUp() {
        static constexpr lws_protocols protocols[] = {{.name = "text", .callback = &Line::Hear}, {}};
        lws_context_creation_info setUp{};
        setUp.port = CONTEXT_PORT_NO_LISTEN;
        setUp.protocols = protocols;
        setUp.options = LWS_SERVER_OPTION_EXPLICIT_VHOSTS;
        setUp.gid = setUp.uid = -1;
        setUp.fd_limit_per_thread = 8;
        return setUp;
    }

    void Serve(bool isSecure) {
        static std::once_flag prepared;
        std::call_once(prepared, PrepareLibrary);
        lws_context_creation_info setUp = PlainSetUp();
        setUp.user = this;
        lws_context* const made = lws_create_context(&setUp);
        if (!made) return;
        if (isSecure) setUp.options |= LWS_SERVER_OPTION_DO_SSL_GLOBAL_INIT;
        // A proxy of the player's network cannot reach a service on this machine.
        if (address.IsThisMachine()) setUp.http_proxy_address = "";
        lws_vhost* const virtualHost = lws_create_vhost(made, &setUp);
        SetContext(made);

        const std::string& port = address.Port();
        const std::string host = address.Host() + (port.empty() ? "" : ":" + port);
        const std::string target = address.Path() + (address.Query().empty() ? "" : "?" + address.Query());
        lws_client_connect_info call{};
        call.context = made;
        call.vhost = virtualHost;
        call.address = address.Host().c_str();
        call.port = !port.empty() ? std::stoi(port) : isSecure ? 443 : 80;
        call.host = host.c_str();
        call.path = target.c_str();
        call.ssl_connection = (isSecure ? LCCSCF_USE_SSL : 0) | LCCSCF_HTTP_NO_FOLLOW_REDIRECT;
        call.alpn = "http/1.1";
        if (virtualHost && lws_client_connect_via_info(&call))
            while (!isOver && lws_service(made, 0) >= 0) continue;

        SetContext(nullptr);
        lws_context_destroy(made);
    }

    void SetContext(lws_context* newContext) {
        const std::lock_guard lock(mutex);
        context = newContext;
    }

    // Returning anything but 0 ends the connection.
    static int Hear(lws* socket, lws_callback_reasons reason, void*, void* bytes, size_t count) {
        const auto self = [socket] { return static_cast<Line*>(lws_context_user(lws_get_context(socket))); };
        switch (reason) {
            case LWS_CALLBACK_CLIENT_ESTABLISHED:
                self()->open = socket;
                [[fallthrough]];
            case LWS_CALLBACK_EVENT_WAIT_CANCELLED:
                if (self()->open) lws_callback_on_writable(self()->open);
                return 0;
            case LWS_CALLBACK_CLIENT_WRITEABLE:
                return self()->Write() ? 0 : -1;
            case LWS_CALLBACK_CLIENT_RECEIVE:
                // Bytes are what somebody attached to an event, and no packet, whatever they spell.
                if (!lws_frame_is_binary(socket)) self()->Receive({static_cast<const char*>(bytes), count});
                return 0;
            case LWS_CALLBACK_CLIENT_CONNECTION_ERROR:
            case LWS_CALLBACK_CLIENT_CLOSED:
                self()->open = nullptr;
                self()->Close();
                return 0;
            default:
                return 0;
        }
    }

    bool Write() {
        std::unique_lock lock(mutex);
        if (outgoing.empty()) return true;
        std::string text = std::move(outgoing.front());
        outgoing.pop_front();
        lock.unlock();
        lws_callback_on_writable(open);
        return lws_write(open, reinterpret_cast<unsigned char*>(text.data()) + LWS_PRE, text.size() - LWS_PRE,
                         LWS_WRITE_TEXT) >= 0;
    }

    // A text that finds no room is passed over. If it ended the connection, one member of a chat could shut all
    // others out, by what the server repeats to them.
    void Receive(std::string_view piece) {
        if (arriving.size() <= mostUntakenBytes) arriving += piece;
        if (!lws_is_final_fragment(open)) return;
        std::string text = std::exchange(arriving, {});
        const std::lock_guard lock(mutex);
        if (untakenBytes + text.size() > mostUntakenBytes || incoming.size() >= mostUntakenTexts) return;
        untakenBytes += text.size();
        incoming.push_back(std::move(text));
    }

    const WebAddress address;
    std::atomic<bool> isOver = false;

    // Only the thread uses these two.
    lws* open = nullptr;
    std::string arriving;

    std::mutex mutex;  // for these four
    lws_context* context = nullptr;
    std::deque<std::string> outgoing;
    std::vector<std::string> incoming;
    size_t untakenBytes = 0;
};

WebSocket::WebSocket(const std::string& address) : line(std::make_shared<Line>(address)) {
    std::thread([line = line] { line->Run(); }).detach();
}
WebSocket::~WebSocket() { Close(); }

void WebSocket::Send(const std::string& text) { line->Send(text); }
void WebSocket::Close() { line->Close(); }
std::vector<std::string> WebSocket::Take() { return line->Take(); }
bool WebSocket::HasEnded() const { return line->hasEnded; }

}  // namespace engine
