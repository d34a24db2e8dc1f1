// Requests to web services. Everything happens on the main thread: a request sent in one frame is answered in
// a later one, from within Update.
#pragma once

#include <chrono>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/net/UrlText.h"

namespace engine {

enum class HttpMethod : uint8_t { Get, Post, Put };

struct HttpBody {
    std::string type;  // sent as Content-Type, unless the request's own headers name one
    std::string bytes;
};
HttpBody FormBody(const NamedTexts& fields);
HttpBody JsonBody(std::string text);

struct HttpRequest {
    HttpMethod method = HttpMethod::Get;
    std::string address = {};  // http or https; anything else fails
    NamedTexts headers = {};
    HttpBody body = {};             // of a POST or PUT
    double timeout = 0;             // seconds from the moment it leaves the queue; 0 waits for ever
    size_t largestReply = 1 << 20;  // bytes; with more it fails
    bool skipsQueue = false;        // for small questions that must not wait for downloads
    bool hasSecretAddress = false;  // the log leaves it out
    // The request does no harm when it arrives twice, so it may use a connection that is open already. Any
    // other is sent once at most, whatever its method.
    bool isRepeatable = false;
    std::filesystem::path file = {};  // takes the content once it is whole, and keeps what an earlier try got
    std::function<void(float)> onProgress = {};  // the share of `largestReply` that has arrived; 1 at the end
};

struct HttpReply {
    bool ok = false;  // the service answered, with a status below 400
    int status = 0;   // 0 when no answer came
    std::string body;
    std::string error;  // why it is not ok, for the log
};

class Http {
public:
    using Id = int;
    using Handler = std::function<void(const HttpReply&)>;

    // What the app calls itself to every server, a chat's included: many refuse whoever gives no name. Set before
    // anything is sent.
    static inline std::string userAgent = "Casino";

    // Requests beyond `parallel` wait their turn.
    explicit Http(int parallel = 6);
    ~Http();
    Http(const Http&) = delete;
    Http& operator=(const Http&) = delete;

    // The handler is called exactly once, from Update; never when the request is cancelled or this object is
    // destroyed first. Failures are logged here, without the address's query or the content.
    Id Send(HttpRequest request, Handler handler = {});
    void Cancel(Id id);

    // Call this once a frame. It moves data and answers what has finished, in the order of finishing. With
    // patience, it waits at most that long for something to happen. Handlers may send, cancel, or destroy
    // this object.
    void Update(std::chrono::milliseconds patience = {});

    // For runs that must be repeatable although they are faster than real time: waits for all that was sent
    // less than `patience` ago, so that the next Update answers it, in the order of sending. While older
    // requests are out, it waits as long as a real frame takes.
    void Await(std::chrono::milliseconds patience);

    // For tests, whose outcome must not depend on how busy the machine is. From now on Await waits for every
    // reply, and time-outs count on this clock (seconds). So do the delays of a service that takes part:
    // asked with the header "Simulated-Time", it answers at once and names the milliseconds in
    // "Simulated-Delay". A reply with the header "Paced" comes piece by piece, and is not waited for.
    void SimulateTime(std::function<double()> clock);

    // Requests that were sent and not yet answered.
    int Outstanding() const;

private:
    class Exchange;
    std::shared_ptr<Exchange> exchange;
    Id lastId = 0;
};

}  // namespace engine
