#include "WebServer.h"

#include <fstream>
#include <thread>

#include <fmt/format.h>
#include <httplib.h>
#include <poll.h>

#include "Context.h"
#include "Router.h"

namespace service {

// Each kept-alive connection holds a thread, and an app opens several at once.
constexpr size_t connections = 32;
// For a client that has called and not yet spoken, or is in the middle of a request. Unlike one whose idle
// connection is closed, it would not try again.
constexpr int patienceSeconds = 30;
constexpr size_t largestForm = 16 << 20;
constexpr size_t longestAddress = 2000;

namespace {

// The one that this thread serves: the library does not tell its handlers.
thread_local socket_t servedConnection = INVALID_SOCKET;

// The library would take the rest of a refused body for the next request. It closes the connection only when
// the sending of a reply fails.
void HangUpAfterReply(httplib::Response& out) {
    out.set_content_provider(1, "text/plain", [](size_t, size_t, httplib::DataSink& sink) {
        sink.write("\n", 1);
        return false;
    });
}

}  // namespace

class WebServer::Listener : public httplib::Server {
public:
    // The library lets five newcomers wait, fewer than the pictures of one lobby.
    void WidenQueue() { ::listen(svr_sock_, connections); }

    std::string foreignRequest;  // how it begins
    std::function<void(int)> taker;

private:
    // As the library serves a connection, but for a look at each request before it is read.
    bool process_and_close_socket(socket_t connection) override {
        servedConnection = connection;
        bool isLast = false;
        const auto serve = [&](httplib::Stream& stream) {
            return process_request(stream, false, isLast, nullptr);
        };
        pollfd watched{connection, POLLIN, 0};
        for (time_t seconds = patienceSeconds;
             !isLast && poll(&watched, 1, static_cast<int>(seconds * 1000)) > 0;
             seconds = keep_alive_timeout_sec_) {
            if (IsForeign(connection)) {
                taker(connection);
                return true;
            }
            if (!httplib::detail::process_client_socket(connection, read_timeout_sec_, read_timeout_usec_,
                                                        write_timeout_sec_, write_timeout_usec_, serve))
                break;
        }
        shutdown(connection, SHUT_RDWR);
        close(connection);
        return true;
    }

    bool IsForeign(socket_t connection) const {
        std::string beginning(foreignRequest.size(), '\0');
        return taker && recv(connection, beginning.data(), beginning.size(), MSG_PEEK | MSG_WAITALL) > 0 &&
               beginning == foreignRequest;
    }
};

WebServer::WebServer() : listener(std::make_unique<Listener>()) {}
WebServer::~WebServer() = default;

int WebServer::Bind(int port) {
    // Without the library's own choice, which lets two services share a port unnoticed.
    listener->set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    listener->set_tcp_nodelay(true);  // before binding: connections inherit it
    if (port == 0)
        port = listener->bind_to_any_port("127.0.0.1");
    else if (!listener->bind_to_port("127.0.0.1", port))
        port = -1;
    if (port < 0) throw std::runtime_error("the port is taken");
    listener->WidenQueue();
    return port;
}

void WebServer::HandOver(const std::string& path, std::function<void(int)> taker) {
    listener->foreignRequest = "GET " + path;
    listener->taker = std::move(taker);
}

void WebServer::Open(Router& routes, Faults& misbehaviour) {
    router = &routes;
    faults = &misbehaviour;
    listener->new_task_queue = [] { return new httplib::ThreadPool(connections); };
    listener->set_keep_alive_max_count(100'000);
    listener->set_keep_alive_timeout(1);
    listener->set_read_timeout(patienceSeconds);
    listener->set_write_timeout(patienceSeconds);
    listener->set_payload_max_length(largestForm);
    listener->set_pre_routing_handler([](const httplib::Request& in, httplib::Response& out) {
        // For any other method the library would read a body of any length by itself.
        constexpr std::array methods{"GET", "HEAD", "POST", "PUT", "PATCH", "DELETE"};
        const bool isKnown = std::ranges::find(methods, in.method) != methods.end();
        if (isKnown && in.path.size() <= longestAddress) return httplib::Server::HandlerResponse::Unhandled;
        out.status = isKnown ? 414 : 405;
        HangUpAfterReply(out);
        return httplib::Server::HandlerResponse::Handled;
    });
    const auto answer = [this](const httplib::Request& in, httplib::Response& out) {
        Answer(in, in.body, out);
    };
    // Read by hand: the library refuses forms as long as a picture.
    const auto answerForm = [this](const httplib::Request& in, httplib::Response& out,
                                   const httplib::ContentReader& reader) {
        std::string body;
        // The library's own limit knows only the announced length, not what chunks and compression come to.
        bool isTooLong = false;
        const bool isWhole = !in.is_multipart_form_data() && reader([&](const char* data, size_t length) {
            isTooLong = body.size() + length > largestForm;
            if (!isTooLong) body.append(data, length);
            return !isTooLong;
        });
        if (isWhole) return Answer(in, std::move(body), out);
        out.status = isTooLong || out.status == 413 ? 413 : 400;
        HangUpAfterReply(out);
    };
    listener->Get(".*", answer);
    listener->Post(".*", answerForm);
    listener->Put(".*", answerForm);
    listener->Patch(".*", answerForm);
    listener->Delete(".*", answerForm);
    std::thread([this] { listener->listen_after_bind(); }).detach();
    while (!listener->is_running()) std::this_thread::yield();
}

void WebServer::Answer(const httplib::Request& in, std::string body, httplib::Response& out) {
    httplib::Params values = in.params;
    if (in.get_header_value("Content-Type").starts_with("application/x-www-form-urlencoded"))
        httplib::detail::parse_query_text(body, values);
    Request request{
        in.method == "HEAD" ? "GET" : in.method, in.path, {{values.begin(), values.end()}}, std::move(body)};
    for (const auto& [name, value] : in.headers) {
        std::string lowerCase = name;
        std::ranges::transform(name, lowerCase.begin(),
                               [](unsigned char letter) { return std::tolower(letter); });
        request.headers[lowerCase] = value;
    }

    if (in.has_header("Simulated-Time"))
        FollowGameTime(std::atof(in.get_header_value("Simulated-Time").c_str()));
    const bool isControl = in.path.starts_with("/control/");
    const Fault fault = isControl ? Fault() : faults->Strike(in.path);
    Reply reply;
    if (fault.carriedOut) {
        try {
            reply = router->Answer(request);
        } catch (const std::exception& error) {
            fmt::print(stderr, "{} {}: {}\n", in.method, in.path, error.what());
            reply = {500, "text/plain", "The service failed.", {}};
        }
    }
    if (fault.hangsUp) shutdown(servedConnection, SHUT_RDWR);
    if (fault.status != 200) reply.status = fault.status;
    if (fault.body) reply.body = *fault.body, reply.file.clear();
    if (!in.has_header("Simulated-Time"))
        std::this_thread::sleep_for(std::chrono::milliseconds(fault.delay));
    else if (fault.delay > 0)
        out.set_header("Simulated-Delay", std::to_string(fault.delay));
    const bool isPaced = fault.bytesPerSecond > 0 || fault.stalls;
    if (isPaced) out.set_header("Paced", "1");

    if (reply.status != 200) out.status = reply.status;
    const bool isEmptyFile = !reply.file.empty() && std::filesystem::file_size(reply.file) == 0;
    if ((reply.file.empty() || isEmptyFile) && !fault.drop && !isPaced) {
        out.set_content(reply.body, reply.type);
        return;
    }

    // Everything else is sent piece by piece: files, and what a fault slows down or breaks off.
    std::shared_ptr<std::istream> source;
    if (reply.file.empty())
        source = std::make_shared<std::istringstream>(reply.body);
    else
        source = std::make_shared<std::ifstream>(reply.file, std::ios::binary);
    source->seekg(0, std::ios::end);
    // A reply that breaks off promises more than it has, so that even an empty one is seen to be short.
    const size_t length = static_cast<size_t>(source->tellg()), end = fault.drop ? length / 2 : length;
    out.set_content_provider(
        length + (fault.drop ? 1 : 0), reply.type,
        [this, source, end, fault](size_t offset, size_t wanted, httplib::DataSink& sink) {
            if (offset >= end) return false;
            const size_t half = end / 2;
            if (fault.stalls && offset < half) wanted = std::min(wanted, half - offset);
            if (fault.stalls && offset >= half) faults->AwaitEndOfStall();
            const int speed = fault.bytesPerSecond;
            const size_t piece = speed > 0 ? std::max(1, speed / 20) : 64 << 10;
            std::string bytes(std::min({wanted, piece, end - offset}), '\0');
            source->clear();
            source->seekg(static_cast<std::streamoff>(offset));
            if (!source->read(bytes.data(), static_cast<std::streamsize>(bytes.size()))) return false;
            if (speed > 0)
                std::this_thread::sleep_for(std::chrono::microseconds(bytes.size() * 1'000'000 / speed));
            return sink.write(bytes.data(), bytes.size());
        });
}

}  // namespace service
