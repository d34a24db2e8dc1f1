// One request on its way: what was asked, the line to the service, and what has come back so far.
#pragma once

#include <chrono>
#include <cmath>
#include <memory>
#include <optional>
#include <string>

#include <curl/curl.h>

#include "engine/net/Http.h"
#include "engine/net/PartFile.h"

namespace engine {

class Transfer {
public:
    Transfer(Http::Id id, HttpRequest request, Http::Handler handler);
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    // Makes the line ready to be opened. False when the request cannot be sent: then it has failed.
    bool Prepare();

    // Takes in how the line ended. True when the service sends the request on to another address, for which
    // it has to be prepared again; otherwise the reply is complete.
    bool TakeEnd(CURLcode code);

    // Under simulated time (Http::SimulateTime), in seconds from `simulatedStart`.
    double SimulatedDelay() const;
    double Timeout() const { return request.timeout > 0 ? request.timeout : HUGE_VAL; }
    bool IsPaced() const { return ReceivedHeader("Paced"); }

    void ReportProgress();
    void Answer() const;

    CURL* Line() const { return line.get(); }

    const Http::Id id;
    const std::chrono::steady_clock::time_point sent = std::chrono::steady_clock::now();
    bool isOpen = false;
    std::optional<double> simulatedStart;

private:
    static size_t Receive(char* bytes, size_t, size_t count, void* transfer);
    static size_t CountHeader(char*, size_t, size_t count, void* transfer);
    void BeginFile();
    bool Redirect(const std::string& target);
    bool Fail(const std::string& reason);
    bool AddHeaders();
    void AddHeader(const std::string& line);
    const char* ReceivedHeader(const char* name) const;
    int Status() const;
    float Share() const;

    HttpRequest request;
    Http::Handler handler;
    HttpReply reply;
    std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> line;
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers;
    std::unique_ptr<PartFile> file;
    size_t goesOnAt = 0;  // in the file
    std::chrono::steady_clock::time_point start;
    int redirects = 0;
    size_t contentBytes = 0, headerBytes = 0;
    float reportedShare = 0;
};

}  // namespace engine
