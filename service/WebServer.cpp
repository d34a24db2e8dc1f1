#include "WebServer.h"

#include <fstream>
#include <regex>
#include <sstream>
#include <thread>
#include <utility>

#include <boost/asio.hpp>
#include <boost/beast.hpp>
#include <fmt/format.h>
#include <zlib.h>

#include "Chat.h"
#include "Faults.h"
#include "Webhooks.h"

namespace service {

namespace beast = boost::beast;
namespace http = beast::http;
namespace net = boost::asio;
using boost::system::error_code;
using net::awaitable;
using net::use_awaitable;
using net::ip::tcp;
using Stream = beast::tcp_stream;

namespace {

// How long a request may take to arrive whole.
constexpr std::chrono::seconds patience(30);
// How long a client may take to accept the next piece of a reply. A phone can be out of reach for a while.
constexpr std::chrono::minutes patienceWithReaders(5);
constexpr size_t largestHead = 16 << 10, largestBody = 16 << 20;
constexpr int64_t largestPiece = 64 << 10;

using Message = http::request<http::string_body>;

awaitable<void> Pause(std::chrono::microseconds time) {
    net::steady_timer timer(co_await net::this_coro::executor, time);
    co_await timer.async_wait(use_awaitable);
}

http::status StatusOf(error_code problem) {
    if (!problem) return http::status::ok;
    if (problem == http::error::body_limit) return http::status::payload_too_large;
    if (problem == http::error::header_limit) return http::status::request_header_fields_too_large;
    return http::status::bad_request;
}

// Unpacks no more than a body may hold, however much there would be.
http::status Unpack(std::string& body) {
    constexpr int gzipOrZlib = 32 + MAX_WBITS;
    z_stream state{};
    state.next_in = reinterpret_cast<Bytef*>(body.data());
    state.avail_in = static_cast<uInt>(body.size());
    if (inflateInit2(&state, gzipOrZlib) != Z_OK) throw std::bad_alloc();
    const std::unique_ptr<z_stream, int (*)(z_stream*)> ending(&state, inflateEnd);
    std::string unpacked, next;
    for (int result = Z_OK; result != Z_STREAM_END;) {
        next.resize(largestPiece);
        state.next_out = reinterpret_cast<Bytef*>(next.data());
        state.avail_out = static_cast<uInt>(next.size());
        result = inflate(&state, Z_NO_FLUSH);
        if (result != Z_OK && result != Z_STREAM_END) return http::status::bad_request;
        next.resize(next.size() - state.avail_out);
        if (unpacked.size() + next.size() > largestBody) return http::status::payload_too_large;
        unpacked += next;
    }
    body = std::move(unpacked);
    return http::status::ok;
}

// Returns "ok", or why the request is refused.
awaitable<http::status> Receive(Stream& stream, beast::flat_buffer& unread, Message& message) {
    // A client may take this long to begin its next request, and then as long again to send it.
    stream.expires_after(patience);
    if (unread.size() == 0)
        unread.commit(co_await stream.async_read_some(unread.prepare(largestHead), use_awaitable));
    stream.expires_after(patience);

    http::request_parser<http::string_body> parser;
    parser.header_limit(largestHead);
    parser.body_limit(largestBody);
    error_code problem;
    co_await http::async_read_header(stream, unread, parser, net::redirect_error(use_awaitable, problem));
    if (!problem && beast::iequals(parser.get()[http::field::expect], "100-continue")) {
        const std::string goOn = "HTTP/1.1 100 Continue\r\n\r\n";
        co_await net::async_write(stream, net::buffer(goOn), use_awaitable);
    }
    if (!problem)
        co_await http::async_read(stream, unread, parser, net::redirect_error(use_awaitable, problem));

    message = parser.release();
    // Any page in the player's browser can post here, and the browser then names the page's origin. The app
    // names none.
    if (message.count(http::field::origin)) co_return http::status::forbidden;
    if (!problem && message.count(http::field::content_encoding)) co_return Unpack(message.body());
    co_return StatusOf(problem);
}

// Turns the message into the service's own kind of request. False if it holds more values than any form.
bool Translate(Message& message, Request& request) {
    const std::string target(message.target());
    const size_t path = std::min(target.find('?'), target.size());
    request.method = message.method() == http::verb::head ? "GET" : std::string(message.method_string());
    request.address = DecodeUrl(target.substr(0, path));
    for (const auto& field : message) {
        std::string name(field.name_string());
        std::ranges::transform(name, name.begin(), [](unsigned char letter) { return std::tolower(letter); });
        request.headers[name] = std::string(field.value());
    }
    request.body = std::move(message.body());
    // Only a POST may bring a form in its body. Pages repeat what they were asked for, and would grow with
    // the form.
    const bool hasForm = request.method == "POST" &&
                         request.headers["content-type"].starts_with("application/x-www-form-urlencoded");
    return request.form.Read(std::string_view(target).substr(std::min(path + 1, target.size()))) &&
           (!hasForm || request.form.Read(request.body));
}

struct Handlers {
    Router& router;
    Faults& faults;
    Chat& chat;
};

Reply CarryOut(const Request& request, Router& router) {
    try {
        Reply reply = router.Answer(request);
        if (!reply.file.empty() && !std::ifstream(reply.file))
            throw std::runtime_error("cannot read " + reply.file.string());
        return reply;
    } catch (const std::exception& error) {
        // The rest of a webhook's address is its secret.
        const bool isHook = request.address.starts_with(Webhooks::root);
        Log(fmt::format("{} {}: {}", request.method, isHook ? Webhooks::root : request.address,
                        error.what()));
        return Reply::Text(500, "The service failed.");
    }
}

struct Part {
    int64_t begin, end;
};

// "bytes=100-199", "bytes=100-" or, for the last hundred, "bytes=-100". Whoever asks for anything else gets
// the whole content.
std::optional<Part> PartOf(int64_t length, const std::string& range) {
    static const std::regex known(R"(bytes=(\d{0,18})-(\d{0,18}))");
    std::smatch numbers;
    if (!std::regex_match(range, numbers, known) || range == "bytes=-") return {};
    const int64_t last = numbers[2].length() ? std::stoll(numbers[2]) : length;
    if (!numbers[1].length()) return Part{std::max<int64_t>(0, length - last), length};
    return Part{std::stoll(numbers[1]), std::min(length, last + 1)};
}

// Piece by piece: a file is never in memory as a whole, and faults slow the pieces down or hold them up.
awaitable<void> SendPart(Stream& stream, std::string bytes, std::istream& content, Part part,
                         const Fault& fault, const Faults& faults) {
    const int64_t half = part.begin + (part.end - part.begin) / 2, speed = fault.bytesPerSecond;
    const int64_t piece = speed > 0 ? std::max<int64_t>(1, speed / 20) : largestPiece;
    content.seekg(part.begin);
    for (int64_t at = part.begin;;) {
        stream.expires_after(patienceWithReaders);
        co_await net::async_write(stream, net::buffer(bytes), use_awaitable);
        if (at >= part.end) co_return;
        while (fault.stalls && at >= half && faults.AreStalling())
            co_await Pause(std::chrono::milliseconds(10));
        bytes.resize(std::min(piece, (fault.stalls && at < half ? half : part.end) - at));
        if (!content.read(bytes.data(), std::ssize(bytes))) throw std::runtime_error("the file has changed");
        if (speed > 0) co_await Pause(std::chrono::microseconds(std::ssize(bytes) * 1'000'000 / speed));
        at += std::ssize(bytes);
    }
}

awaitable<void> Send(Stream& stream, const Message& request, bool goesOn, const Reply& reply,
                     const Fault& fault, const Faults& faults) {
    std::istringstream text(reply.body);
    std::ifstream file(reply.file, std::ios::binary);
    std::istream& content = reply.file.empty() ? static_cast<std::istream&>(text) : file;
    const int64_t length = content.seekg(0, std::ios::end).tellg();

    http::response<http::empty_body> head(static_cast<http::status>(reply.status), request.version());
    Part part{0, length};
    const auto wanted = PartOf(length, std::string(request[http::field::range]));
    if (wanted && reply.status == 200) {
        const bool isThere = wanted->begin < wanted->end;
        part = isThere ? *wanted : Part{0, 0};
        head.result(isThere ? http::status::partial_content : http::status::range_not_satisfiable);
        head.set(http::field::content_range,
                 isThere ? fmt::format("bytes {}-{}/{}", part.begin, part.end - 1, length)
                         : fmt::format("bytes */{}", length));
    }
    head.set(http::field::content_type, reply.type);
    // A reply that breaks off promises more than it has, so that even an empty one is seen to be short.
    head.content_length(part.end - part.begin + (fault.drop ? 1 : 0));
    if (fault.drop) part.end = part.begin + (part.end - part.begin) / 2;
    if (request.method() == http::verb::head) part.end = part.begin;
    if (fault.bytesPerSecond > 0 || fault.stalls) head.set("Paced", "1");
    if (fault.delay > 0 && request.count("Simulated-Time"))
        head.set("Simulated-Delay", std::to_string(fault.delay));
    head.keep_alive(goesOn);
    std::ostringstream lines;
    lines << head.base();
    std::string headText = lines.str();
    co_await SendPart(stream, std::move(headText), content, part, fault, faults);
}

// Returns whether the connection stays open.
awaitable<bool> Answer(Stream& stream, Message message, http::status status, const Handlers& handlers) {
    Request request;
    if (status == http::status::ok && !Translate(message, request)) status = http::status::payload_too_large;
    const bool isRefused = status != http::status::ok;
    const std::string gameTime(message["Simulated-Time"]);
    if (!gameTime.empty()) FollowGameTime(std::atof(gameTime.c_str()));

    Fault fault;
    Reply reply;
    if (!isRefused && !request.address.starts_with("/control/"))
        fault = handlers.faults.Strike(request.address);
    if (isRefused)
        reply = Reply::Text(static_cast<int>(status), std::string(http::obsolete_reason(status)));
    else if (fault.carriedOut)
        reply = CarryOut(request, handlers.router);
    if (fault.hangsUp) co_return false;
    if (fault.status != 200) reply.status = fault.status;
    if (fault.body) reply.body = *fault.body, reply.file.clear();
    if (fault.delay > 0 && gameTime.empty()) co_await Pause(std::chrono::milliseconds(fault.delay));
    const bool goesOn = message.keep_alive() && !isRefused && !fault.drop;
    co_await Send(stream, message, goesOn, reply, fault, handlers.faults);
    co_return goesOn;
}

struct ChatLine {
    ChatLine(Stream stream, Chat& chat)
        : socket(std::move(stream)), news(socket.get_executor()), client(chat, [this] { news.cancel(); }) {}

    beast::websocket::stream<Stream> socket;
    net::steady_timer news;
    SocketClient client;
};

awaitable<void> Speak(std::shared_ptr<ChatLine> line) {
    auto& [socket, news, client] = *line;
    auto nextPing = std::chrono::steady_clock::now() + SocketClient::pingInterval;
    while (!client.outgoing.empty() || !client.IsDismissed()) {
        if (!client.outgoing.empty()) {
            const std::string packet = std::move(client.outgoing.front());
            client.outgoing.pop_front();
            co_await socket.async_write(net::buffer(packet), use_awaitable);
            continue;
        }
        error_code isWoken;
        news.expires_at(nextPing);
        co_await news.async_wait(net::redirect_error(use_awaitable, isWoken));
        if (isWoken) continue;
        client.Ping();
        nextPing += SocketClient::pingInterval;
    }
    co_await socket.async_close(beast::websocket::close_code::normal, use_awaitable);
}

awaitable<void> Converse(Stream stream, Message greeting, Chat& chat) {
    stream.expires_never();
    const auto line = std::make_shared<ChatLine>(std::move(stream), chat);
    // A client that answers no ping is gone.
    line->socket.set_option(
        beast::websocket::stream_base::timeout{patience, 2 * SocketClient::pingInterval, false});
    line->socket.read_message_max(SocketClient::largestPacket);
    co_await line->socket.async_accept(greeting, use_awaitable);
    net::co_spawn(line->socket.get_executor(), Speak(line), net::detached);

    error_code end;
    while (!end && !line->client.IsDismissed()) {
        beast::flat_buffer packet;
        co_await line->socket.async_read(packet, net::redirect_error(use_awaitable, end));
        if (!end) line->client.Read(beast::buffers_to_string(packet.data()));
    }
    line->client.Leave();
}

// Serves one connection to its end, or until an error throws.
awaitable<void> Serve(Stream stream, const Handlers& handlers) {
    // The size also limits the lines between the chunks of a body, which are kept here until they end.
    beast::flat_buffer unread(2 * largestPiece);
    for (bool goesOn = true; goesOn;) {
        Message message;
        const http::status status = co_await Receive(stream, unread, message);
        if (status == http::status::ok && beast::websocket::is_upgrade(message) &&
            message.target().starts_with(Chat::path))
            co_return co_await Converse(std::move(stream), std::move(message), handlers.chat);
        goesOn = co_await Answer(stream, std::move(message), status, handlers);
    }
    // A client that is still sending would lose the reply if the connection closed at once.
    stream.socket().shutdown(tcp::socket::shutdown_send);
    for (std::string ignored(largestPiece, '\0');;)
        co_await stream.async_read_some(net::buffer(ignored), use_awaitable);
}

awaitable<void> Accept(tcp::acceptor& acceptor, const Handlers& handlers) {
    while (true) {
        error_code problem;
        tcp::socket caller = co_await acceptor.async_accept(net::redirect_error(use_awaitable, problem));
        if (problem) {
            // The system lets in no more callers until some of the others have left.
            co_await Pause(std::chrono::milliseconds(50));
            continue;
        }
        caller.set_option(tcp::no_delay(true), problem);
        // Left alone, the system buffers megabytes in advance, and takes no more until a slow reader has had
        // a good part of them.
        caller.set_option(net::socket_base::send_buffer_size(2 * largestPiece), problem);
        net::co_spawn(acceptor.get_executor(), Serve(Stream(std::move(caller)), handlers), net::detached);
    }
}

}  // namespace

struct WebServer::Listener {
    explicit Listener(int port)
        : acceptor(context, {net::ip::address_v4::loopback(), static_cast<uint16_t>(port)}) {}

    net::io_context context{1};
    tcp::acceptor acceptor;
    std::thread thread;
};

WebServer::WebServer(int port) : listener(std::make_unique<Listener>(port)) {}
WebServer::~WebServer() { Close(); }

int WebServer::Port() const { return listener->acceptor.local_endpoint().port(); }

void WebServer::Open(Router& router, Faults& faults, Chat& chat) {
    listener->thread = std::thread([this, handlers = Handlers{router, faults, chat}] {
        net::co_spawn(listener->context, Accept(listener->acceptor, handlers), net::detached);
        listener->context.run();
    });
}

void WebServer::Close() {
    listener->context.stop();
    if (listener->thread.joinable()) listener->thread.join();
}

}  // namespace service
