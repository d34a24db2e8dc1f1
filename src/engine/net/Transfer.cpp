#include "engine/net/Transfer.h"

#include <algorithm>

#include "engine/Log.h"
#include "engine/net/WebAddress.h"

namespace engine {

namespace {

constexpr int mostRedirects = 10;
constexpr size_t largestHeaders = 256 * 1024;
// The largest error or redirection that may come in place of a file.
constexpr size_t largestNotice = 64 * 1024;
constexpr long fileBuffer = 256 * 1024;

constexpr int partialContent = 206, noSuchPart = 416;

std::string_view Verb(HttpMethod method) {
    switch (method) {
        case HttpMethod::Get:
            return "GET";
        case HttpMethod::Post:
            return "POST";
        case HttpMethod::Put:
            break;
    }
    return "PUT";
}

bool IsOneLine(std::string_view text) {
    return text.find_first_of(std::string_view("\r\n\0", 3)) == text.npos;
}

}  // namespace

Transfer::Transfer(Http::Id id, HttpRequest request, Http::Handler handler)
    : id(id),
      request(std::move(request)),
      handler(std::move(handler)),
      line(nullptr, curl_easy_cleanup),
      headers(nullptr, curl_slist_free_all) {}

bool Transfer::Prepare() {
    const WebAddress address(request.address);
    if (!address.IsValid()) return Fail("Only http and https addresses can be reached");
    if (!AddHeaders()) return Fail("A header is malformed");

    const auto now = std::chrono::steady_clock::now();
    if (!line) {
        line.reset(curl_easy_init());
        start = now;
    }
    CURL* const curl = line.get();
    curl_easy_reset(curl);
    curl_easy_setopt(curl, CURLOPT_URL, address.Whole().c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers.get());
    curl_easy_setopt(curl, CURLOPT_USERAGENT, Http::userAgent.c_str());
    if (!request.file.empty()) {
        curl_easy_setopt(curl, CURLOPT_BUFFERSIZE, fileBuffer);
        // The last byte is asked for again, since a complete file would leave nothing to ask for.
        goesOnAt = std::max<size_t>(1, PartFile::Arrived(request.file)) - 1;
        if (goesOnAt > 0) curl_easy_setopt(curl, CURLOPT_RANGE, fmt::format("{}-", goesOnAt).c_str());
    }
    curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, &Transfer::Receive);
    curl_easy_setopt(curl, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(curl, CURLOPT_HEADERFUNCTION, &Transfer::CountHeader);
    curl_easy_setopt(curl, CURLOPT_HEADERDATA, this);
    curl_easy_setopt(curl, CURLOPT_PRIVATE, this);
    // After a change of network, open connections stay silent. The library gives one up when a request on it
    // times out, but not with HTTP/2. So that the others do not cost a time-out each, none that has been idle
    // for more than 6 s is used again. The connection check's own is idle for only 5 s, so it stays in use.
    curl_easy_setopt(curl, CURLOPT_HTTP_VERSION, CURL_HTTP_VERSION_1_1);
    curl_easy_setopt(curl, CURLOPT_MAXAGE_CONN, 6L);
    // Otherwise a request that ends during a slow name look-up stops the frame until the look-up is done.
    curl_easy_setopt(curl, CURLOPT_QUICK_EXIT, 1L);
    // With a folder of certificates beside their file, the library reads them all for each connection, which
    // stops the frame. Without one it keeps them.
    curl_easy_setopt(curl, CURLOPT_CAPATH, nullptr);
    // When a connection that was open already breaks before the reply begins, the library sends the request
    // again, although the service may have carried it out. On a new one it does not.
    if (!request.isRepeatable) {
        curl_easy_setopt(curl, CURLOPT_FRESH_CONNECT, 1L);
        curl_easy_setopt(curl, CURLOPT_FORBID_REUSE, 1L);
    }
    // A proxy of the player's network cannot reach a service on this machine.
    if (address.IsThisMachine()) curl_easy_setopt(curl, CURLOPT_PROXY, "");
    if (request.method != HttpMethod::Get) {
        curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE,
                         static_cast<curl_off_t>(request.body.bytes.size()));
        curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.bytes.data());
    }
    if (request.method == HttpMethod::Put) curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, "PUT");
    if (request.timeout > 0 && !simulatedStart) {
        const double left = request.timeout - std::chrono::duration<double>(now - start).count();
        curl_easy_setopt(curl, CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(left * 1000)));
    }
    return true;
}

bool Transfer::AddHeaders() {
    headers.reset();
    bool hasType = false;
    for (const auto& [name, value] : request.headers) {
        if (name.empty() || name.find(':') != name.npos || !IsOneLine(name) || !IsOneLine(value))
            return false;
        AddHeader(value.empty() ? name + ";" : name + ": " + value);
        hasType = hasType || curl_strequal(name.c_str(), "Content-Type");
    }
    if (!IsOneLine(request.body.type)) return false;
    // A name with nothing after its colon removes a header that the library would add on its own.
    if (!hasType && request.method != HttpMethod::Get) AddHeader("Content-Type: " + request.body.type);
    AddHeader("Expect:");
    if (simulatedStart) AddHeader(fmt::format("Simulated-Time: {:.3f}", *simulatedStart));
    return true;
}

void Transfer::AddHeader(const std::string& text) {
    headers.reset(curl_slist_append(headers.release(), text.c_str()));
}

size_t Transfer::Receive(char* bytes, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<Transfer*>(transfer);
    const bool isNotice = !self.request.file.empty() && self.Status() >= 300;
    if (!self.request.file.empty() && !isNotice && !self.file) self.BeginFile();
    self.contentBytes += count;
    if (self.contentBytes > (isNotice ? largestNotice : self.request.largestReply)) return 0;
    if (self.request.file.empty() || isNotice) {
        self.reply.body.append(bytes, count);
        return count;
    }
    return self.file->Write({bytes, count}) ? count : 0;
}

// A service that cannot send parts sends the whole file.
void Transfer::BeginFile() {
    if (Status() != partialContent) goesOnAt = 0;
    contentBytes = goesOnAt;
    file = std::make_unique<PartFile>(request.file, goesOnAt);
}

const char* Transfer::ReceivedHeader(const char* name) const {
    curl_header* header = nullptr;
    const bool isThere =
        line && curl_easy_header(line.get(), name, 0, CURLH_HEADER, -1, &header) == CURLHE_OK;
    return isThere ? header->value : nullptr;
}

double Transfer::SimulatedDelay() const {
    const char* milliseconds = ReceivedHeader("Simulated-Delay");
    return milliseconds ? std::atof(milliseconds) / 1000 : 0;
}

size_t Transfer::CountHeader(char*, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<Transfer*>(transfer);
    return (self.headerBytes += count) > largestHeaders ? 0 : count;
}

int Transfer::Status() const {
    long status = 0;
    curl_easy_getinfo(line.get(), CURLINFO_RESPONSE_CODE, &status);
    return static_cast<int>(status);
}

bool Transfer::TakeEnd(CURLcode code) {
    reply.status = Status();
    if (!request.file.empty() && (code == CURLE_WRITE_ERROR || reply.status == noSuchPart))
        PartFile::Remove(request.file);
    if (code == CURLE_WRITE_ERROR) return Fail("The reply is too large, or cannot be written");
    if (code != CURLE_OK) return Fail(curl_easy_strerror(code));
    if (reply.status >= 400) return Fail(fmt::format("HTTP status {}", reply.status));
    const char* target = nullptr;
    curl_easy_getinfo(line.get(), CURLINFO_REDIRECT_URL, &target);
    if (target) return Redirect(target);

    if (!request.file.empty()) {
        // The reply is neither the file nor an address where it can be found.
        if (reply.status >= 300) return Fail(fmt::format("HTTP status {}", reply.status));
        if (!file) BeginFile();
        if (!file->Finish()) return Fail("The file cannot be written");
    }
    reply.ok = true;
    return false;
}

// Another server gets nothing that was meant for the first one, only a bare request.
bool Transfer::Redirect(const std::string& target) {
    if (++redirects > mostRedirects) return Fail("Too many redirects");
    const bool asksToFetch =
        reply.status == 303 || (reply.status <= 302 && request.method == HttpMethod::Post);
    if (asksToFetch) {
        request.method = HttpMethod::Get;
        request.body = {};
    }
    if (!WebAddress(request.address).Trusts(WebAddress(target))) {
        if (request.method != HttpMethod::Get) return Fail("Redirected to another server with its content");
        request.headers.clear();
    }
    request.address = target;
    contentBytes = 0;
    reply = {};
    return true;
}

bool Transfer::Fail(const std::string& reason) {
    reply.error = reason;
    file.reset();
    log::Warning("{} {} failed: {}", Verb(request.method),
                 request.hasSecretAddress ? "to a secret address" : WebAddress(request.address).ForLog(),
                 reason);
    return false;
}

float Transfer::Share() const {
    if (reply.ok) return 1;
    if (!isOpen || Status() / 100 != 2) return 0;
    const size_t before = Status() == partialContent ? goesOnAt : 0;
    const auto arrived = static_cast<float>(std::max(before, contentBytes));
    return arrived > 0 ? arrived / static_cast<float>(request.largestReply) : 0;
}

void Transfer::ReportProgress() {
    if (!request.onProgress) return;
    const float share = Share();
    if (share <= reportedShare) return;
    reportedShare = share;
    request.onProgress(share);
}

void Transfer::Answer() const {
    if (handler) handler(reply);
}

}  // namespace engine
