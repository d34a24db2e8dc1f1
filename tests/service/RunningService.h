// The operator's service, running for one test: the built program on a free port, with a data folder of its
// own that is gone afterwards.
//
//     RunningService service;
//     service.DropReplies({.path = "session/score/", .every = 10});
//     ... let the app talk to service.Address() ...
//     EXPECT_EQ(service.Account("Greta")["balance"], 10'000);
#pragma once

#include <chrono>
#include <csignal>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include <curl/curl.h>
#include <fcntl.h>
#include <nlohmann/json.hpp>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include "support/Paths.h"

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

    explicit RunningService(std::filesystem::path bundles = {}) : bundles(std::move(bundles)) {
        std::string name = std::filesystem::temp_directory_path() / "service-XXXXXX";
        if (!mkdtemp(name.data())) throw std::runtime_error("no data folder");
        data = name;
        if (this->bundles.empty()) this->bundles = data / "bundles";
        Start();
    }
    ~RunningService() {
        Stop();
        std::filesystem::remove_all(data);
    }
    RunningService(const RunningService&) = delete;
    RunningService& operator=(const RunningService&) = delete;

    const std::filesystem::path& Data() const { return data; }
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
    void Stop() {
        if (process == 0) return;
        kill(process, SIGTERM);
        waitpid(process, &exitState, 0);
        process = 0;
    }
    void Start();
    // True when the program ended by itself or on request without an error.
    bool EndedCleanly() const { return WIFEXITED(exitState) && WEXITSTATUS(exitState) == 0; }

    void BeSlow(std::chrono::milliseconds delay, const WhichRequests& which = {}) {
        AddFault(which, {{"delay", delay.count()}});
    }
    void SendSlowly(int bytesPerSecond, const WhichRequests& which = {}) {
        AddFault(which, {{"bytesPerSecond", bytesPerSecond}});
    }
    // The connection ends in the middle of the reply. The request was carried out, unless told otherwise.
    void DropReplies(const WhichRequests& which = {}, bool carriedOut = true) {
        AddFault(which, {{"drop", true}, {"carriedOut", carriedOut}});
    }
    void AnswerInstead(const std::string& body, const WhichRequests& which = {}, bool carriedOut = true) {
        AddFault(which, {{"body", body}, {"carriedOut", carriedOut}});
    }
    void AnswerNonsense(const WhichRequests& which = {}) { AnswerInstead("{\"success\":tr<html>", which); }
    void AnswerStatus(int status, const WhichRequests& which = {}) {
        AddFault(which, {{"status", status}, {"carriedOut", false}});
    }
    void RefuseScores(const std::string& message, int next = -1) {
        AnswerInstead(json{{"success", false}, {"msg", message}}.dump(),
                      {.path = "session/score/", .next = next}, false);
    }
    void Behave() { Ask("control/faults", "", "DELETE"); }

    // A user is named by nickname, e-mail address or id; the accounts that exist from the start are in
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

    std::filesystem::path data, bundles;
    std::string address;
    pid_t process = 0;
    int exitState = 0;
};

inline void RunningService::Start() {
    const size_t colon = address.rfind(':');
    const std::string port = address.empty() ? "0" : address.substr(colon + 1, address.size() - colon - 2);
    std::vector<std::string> words = {BuildPath("bin/service"),
                                      "--port",
                                      port,
                                      "--data",
                                      data,
                                      "--bundles",
                                      bundles,
                                      "--settings",
                                      SourcePath("service/settings.json"),
                                      "--with-parent",
                                      "--allow-faults"};
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);

    int output[2];
    if (pipe2(output, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
    posix_spawn_file_actions_t actions;
    posix_spawn_file_actions_init(&actions);
    posix_spawn_file_actions_adddup2(&actions, output[1], STDOUT_FILENO);
    const int error = posix_spawn(&process, arguments[0], &actions, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&actions);
    close(output[1]);

    std::string line;
    for (char letter = 0; error == 0 && read(output[0], &letter, 1) == 1 && letter != '\n';) line += letter;
    close(output[0]);
    const size_t start = line.find("http://");
    if (start == std::string::npos) throw std::runtime_error("the service did not start");
    address = line.substr(start);
}

inline RunningService::Answer RunningService::Fetch(const std::string& url, const std::string& body,
                                                    const char* method, const char* range) {
    const std::unique_ptr<CURL, void (*)(CURL*)> request(curl_easy_init(), curl_easy_cleanup);
    Answer answer;
    const auto append = +[](char* bytes, size_t size, size_t count, void* into) {
        static_cast<std::string*>(into)->append(bytes, size * count);
        return size * count;
    };
    curl_easy_setopt(request.get(), CURLOPT_URL, url.c_str());
    curl_easy_setopt(request.get(), CURLOPT_NOPROXY, "*");
    curl_easy_setopt(request.get(), CURLOPT_PATH_AS_IS, 1L);
    curl_easy_setopt(request.get(), CURLOPT_WRITEFUNCTION, append);
    curl_easy_setopt(request.get(), CURLOPT_WRITEDATA, &answer.body);
    if (!body.empty()) curl_easy_setopt(request.get(), CURLOPT_POSTFIELDS, body.c_str());
    if (method) curl_easy_setopt(request.get(), CURLOPT_CUSTOMREQUEST, method);
    if (range) curl_easy_setopt(request.get(), CURLOPT_RANGE, range);
    answer.isWhole = curl_easy_perform(request.get()) == CURLE_OK;
    curl_easy_getinfo(request.get(), CURLINFO_RESPONSE_CODE, &answer.status);
    return answer;
}

inline nlohmann::json RunningService::Ask(const std::string& what, const std::string& body,
                                          const char* method) const {
    const Answer answer = Fetch(address + what, body, method);
    if (answer.status != 200) throw std::runtime_error("the service refused " + what + ": " + answer.body);
    return json::parse(answer.body);
}
