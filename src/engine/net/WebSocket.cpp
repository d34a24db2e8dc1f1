#include "engine/net/WebSocket.h"

#include <array>
#include <atomic>
#include <deque>
#include <mutex>
#include <thread>

#include <boost/asio.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/beast.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <curl/curl.h>
#include <fcntl.h>

#include "engine/net/Http.h"
#include "engine/net/WebAddress.h"

namespace engine {

namespace {

namespace beast = boost::beast;
namespace net = boost::asio;
using net::awaitable;
using net::use_awaitable;
using PlainStream = beast::websocket::stream<net::ip::tcp::socket>;
using SecureStream = beast::websocket::stream<net::ssl::stream<net::ip::tcp::socket>>;

// When the app ends, a connection's thread can still be at work, for instance looking up a name. So OpenSSL must
// not free its memory then. It listens to this only before its first use, and httplib uses it while it is loaded:
// tests that link httplib must not end during a connection's handshake.
[[maybe_unused]] const int keepsMemory = OPENSSL_init_crypto(OPENSSL_INIT_NO_ATEXIT, nullptr);

}  // namespace

class WebSocket::Line {
public:
    explicit Line(const std::string& address) : address(address) {}

    void Run() {
        const std::string& host = address.Host();
        if (address.Scheme() == "wss" || address.Scheme() == "https") {
            trust.set_default_verify_paths();
            trust.set_verify_mode(net::ssl::verify_peer);
            trust.set_verify_callback(net::ssl::host_name_verification(host));
            SecureStream stream(network, trust);
            SSL_set_tlsext_host_name(stream.next_layer().native_handle(), host.c_str());
            Serve(stream, "443");
        } else if ((address.Scheme() == "ws" || address.Scheme() == "http") && address.IsThisMachine()) {
            PlainStream stream(network);
            Serve(stream, "80");
        }
        hasEnded = true;
    }

    void Send(const std::string& text) {
        net::post(network, [this, text] {
            outgoing.push_back(text);
            hasText.cancel();
        });
    }

    void Close() { network.stop(); }

    std::vector<std::string> Take() {
        const std::lock_guard lock(mutex);
        untakenBytes = 0;
        return std::exchange(incoming, {});
    }

    std::atomic<bool> hasEnded = false;

private:
    static constexpr size_t mostUntakenBytes = 1 << 20, mostUntakenTexts = 4096;

    template <class Stream>
    void Serve(Stream& stream, const char* usualPort) {
        auto& socket = beast::get_lowest_layer(stream);
        const int reached = Reach(address.Port().empty() ? usualPort : address.Port());
        if (reached < 0) return;
        socket.assign(net::ip::tcp::v4(), reached);
        net::co_spawn(network, Talk(stream), [this](std::exception_ptr) { network.stop(); });
        network.run();
        // Whatever is under way has to end too: a text that waits behind the answer to a ping would keep itself and
        // the connection's memory and files for ever.
        beast::close_socket(socket);
        do network.restart();
        while (network.poll() > 0);
    }

    // Has libcurl find the way, since that knows proxies, and hosts with several addresses. Returns a socket.
    int Reach(const std::string& port) const {
        const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl(curl_easy_init(), curl_easy_cleanup);
        curl_easy_setopt(curl.get(), CURLOPT_URL, ("http://" + address.Host() + ":" + port).c_str());
        curl_easy_setopt(curl.get(), CURLOPT_PROXY, Proxy());
        curl_easy_setopt(curl.get(), CURLOPT_HTTPPROXYTUNNEL, 1L);
        curl_easy_setopt(curl.get(), CURLOPT_USERAGENT, userAgent.c_str());
        curl_easy_setopt(curl.get(), CURLOPT_CONNECT_ONLY, 1L);
        curl_easy_setopt(curl.get(), CURLOPT_CONNECTTIMEOUT, 20L);
        curl_easy_setopt(curl.get(), CURLOPT_NOSIGNAL, 1L);
        curl_socket_t socket = CURL_SOCKET_BAD;
        if (curl_easy_perform(curl.get()) == CURLE_OK)
            curl_easy_getinfo(curl.get(), CURLINFO_ACTIVESOCKET, &socket);
        // A browser that the app starts must not inherit it, or the connection would stay open with that.
        return fcntl(socket, F_DUPFD_CLOEXEC, 0);
    }

    // The one that libcurl would choose for https. Here it only sees a plain connection.
    const char* Proxy() const {
        // A proxy of the player's network cannot reach a service on this machine.
        if (address.IsThisMachine()) return "";
        for (const char* const name : {"https_proxy", "HTTPS_PROXY", "all_proxy", "ALL_PROXY"})
            if (const char* const proxy = std::getenv(name); proxy && *proxy) return proxy;
        return "";
    }

    template <class Stream>
    awaitable<void> Talk(Stream& stream) {
        if constexpr (std::is_same_v<Stream, SecureStream>)
            co_await stream.next_layer().async_handshake(net::ssl::stream_base::client, use_awaitable);
        const std::string host = address.Host() + (address.Port().empty() ? "" : ":" + address.Port());
        const std::string target = address.Path() + (address.Query().empty() ? "" : "?" + address.Query());
        stream.set_option(
            beast::websocket::stream_base::decorator([this](beast::websocket::request_type& request) {
                request.set(beast::http::field::user_agent, userAgent);
            }));
        co_await stream.async_handshake(host, target, use_awaitable);
        net::co_spawn(network, Write(stream), [this](std::exception_ptr) { network.stop(); });
        co_await Read(stream);
    }

    template <class Stream>
    awaitable<void> Write(Stream& stream) {
        for (boost::system::error_code woken;; outgoing.pop_front()) {
            while (outgoing.empty()) co_await hasText.async_wait(net::redirect_error(use_awaitable, woken));
            co_await stream.async_write(net::buffer(outgoing.front()), use_awaitable);
        }
    }

    template <class Stream>
    awaitable<void> Read(Stream& stream) {
        stream.read_message_max(0);
        std::array<char, 4096> piece;
        for (std::string text;;) {
            const size_t count = co_await stream.async_read_some(net::buffer(piece), use_awaitable);
            if (text.size() <= mostUntakenBytes) text.append(piece.data(), count);
            if (!stream.is_message_done()) continue;
            // Bytes are what somebody attached to an event, and no packet, whatever they spell.
            if (stream.got_text()) Keep(text);
            text.clear();
        }
    }

    // A text that finds no room is passed over. If it ended the connection, one member of a chat could shut all
    // others out, by what the server repeats to them.
    void Keep(const std::string& text) {
        const std::lock_guard lock(mutex);
        if (untakenBytes + text.size() > mostUntakenBytes || incoming.size() >= mostUntakenTexts) return;
        untakenBytes += text.size();
        incoming.push_back(text);
    }

    const WebAddress address;
    const std::string userAgent = Http::userAgent;  // a copy: the thread can outlive the original
    // Made before the thread begins: Asio can make none once the app has begun to end.
    net::ssl::context trust{net::ssl::context::tls_client};

    // Only the thread uses these, but for `post` and `stop`.
    net::io_context network{1};
    net::steady_timer hasText{network, net::steady_timer::time_point::max()};  // cancelled for each text
    std::deque<std::string> outgoing;

    std::mutex mutex;  // for these two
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
