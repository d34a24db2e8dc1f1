// The operator's service, running for one test: the built program on a free port, with a data folder of its
// own that is gone afterwards. Its clock begins at noon of a fixed day, and follows the app's game time.
//
//     RunningService service;
//     service.DropReplies({.path = "session/score/", .every = 10});
//     ... let the app talk to service.Address() ...
//     EXPECT_EQ(service.Account("Greta")["balance"], 10'000);
#pragma once

#include <chrono>
#include <filesystem>
#include <string>

#include <nlohmann/json.hpp>
#include <sys/types.h>

#include "support/Paths.h"
#include "support/TemporaryFolder.h"

// Which requests a fault strikes: an endpoint ("session/score/"), the beginning of an address
// ("/KestravaMobile/"), or all; of these every Nth, until `next` have been struck (-1: no end).
struct WhichRequests {
    std::string path;
    int every = 1;
    int next = -1;
};

class RunningService {
public:
    using json = nlohmann::json;

    explicit RunningService(std::filesystem::path bundles = {},
                            std::filesystem::path settings = SourcePath("service/settings.json"));
    ~RunningService();
    RunningService(const RunningService&) = delete;
    RunningService& operator=(const RunningService&) = delete;

    const std::filesystem::path& Data() const { return data.Path(); }
    // "http://127.0.0.1:40123/", the same for the whole test.
    const std::string& Address() const { return address; }

    struct Answer {
        long status = 0;  // 0 when the connection failed
        std::string body;
        bool isWhole = false;
    };
    // One plain request, as any web client would make it. With a body it posts a form.
    static Answer Fetch(const std::string& url, const std::string& body = {}, const char* method = nullptr,
                        const char* range = nullptr);

    // As when the operator's machine goes down. Start brings it back with the same accounts and address.
    void Stop();
    void Start();
    // True when the program ended by itself or on request without an error.
    bool EndedCleanly() const;

    // The most memory that it has taken since it started, in megabytes.
    int MostMemory() const;

    // The delay is game time for an app whose web time is simulated, and real time for anybody else.
    void BeSlow(std::chrono::milliseconds delay, const WhichRequests& which = {}) {
        AddFault(which, {{"delay", delay.count()}});
    }
    void SendSlowly(int bytesPerSecond, const WhichRequests& which = {}) {
        AddFault(which, {{"bytesPerSecond", bytesPerSecond}});
    }
    // Half of the reply comes, and the rest after Behave.
    void Stall(const WhichRequests& which = {}) { AddFault(which, {{"stalls", true}}); }
    // The connection ends in the middle of the reply. The request was carried out, unless told otherwise.
    void DropReplies(const WhichRequests& which = {}, bool carriedOut = true) {
        AddFault(which, {{"drop", true}, {"carriedOut", carriedOut}});
    }
    // The request is carried out, and the connection ends before the reply begins.
    void HangUp(const WhichRequests& which = {}) { AddFault(which, {{"hangsUp", true}}); }
    void AnswerInstead(const std::string& body, const WhichRequests& which = {}, bool carriedOut = true) {
        AddFault(which, {{"body", body}, {"carriedOut", carriedOut}});
    }
    void AnswerNonsense(const WhichRequests& which = {}) { AnswerInstead("{\"success\":tr<html>", which); }
    // With a body that would be a refusal, were it not for the status.
    void AnswerStatus(int status, const WhichRequests& which = {}) {
        AddFault(which, {{"status", status}, {"body", R"({"success": false})"}, {"carriedOut", false}});
    }
    void RefuseScores(const std::string& message, int next = -1) {
        AnswerInstead(json{{"success", false}, {"msg", message}}.dump(),
                      {.path = "session/score/", .next = next}, false);
    }
    void Behave() { Ask("control/faults", "", "DELETE"); }

    // A user is named by nickname, email address or id; the accounts that exist from the start are in
    // service/README.md. An account is its row in the service's table of accounts.
    json Account(const std::string& user) const { return Ask("control/account?user=" + user); }
    json Change(const std::string& user, const json& values) {
        return Ask("control/account?user=" + user, values.dump());
    }
    // The book of posted rounds, oldest first: "session", "deal", "game", "bet", "win", "balance" afterwards,
    // and "repeats", the number of further posts that were answered but not counted.
    json Rounds(const std::string& user) const { return Ask("control/rounds?user=" + user); }
    // Every sign-in of this user stops counting.
    void SignOut(const std::string& user) { Ask("control/signout?user=" + user); }

private:
    void AddFault(const WhichRequests& which, json fault) {
        fault.update({{"path", which.path}, {"every", which.every}, {"next", which.next}});
        Ask("control/faults", fault.dump());
    }
    json Ask(const std::string& what, const std::string& body = {}, const char* method = nullptr) const;

    TemporaryFolder data;
    std::filesystem::path bundles, settings;
    std::string address;
    int portKeeper = -1;  // a socket that keeps others off the port while the service is stopped
    int port = 0;
    pid_t process = 0;
    int exitState = 0;
};
