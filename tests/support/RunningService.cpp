#include "support/RunningService.h"

#include <csignal>

#include <curl/curl.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

RunningService::RunningService(std::filesystem::path bundles, std::filesystem::path settings)
    : bundles(bundles.empty() ? data / "bundles" : std::move(bundles)), settings(std::move(settings)) {
    // Bound but not listening: the service may bind the port too, and nobody is given it as a free one.
    portKeeper = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const int yes = 1;
    setsockopt(portKeeper, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in place{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof place;
    if (bind(portKeeper, reinterpret_cast<sockaddr*>(&place), size) != 0 ||
        getsockname(portKeeper, reinterpret_cast<sockaddr*>(&place), &size) != 0)
        throw std::runtime_error("no free port");
    port = ntohs(place.sin_port);
    Start();
}

RunningService::~RunningService() {
    Stop();
    close(portKeeper);
}

void RunningService::Stop() {
    if (process == 0) return;
    kill(process, SIGTERM);
    waitpid(process, &exitState, 0);
    process = 0;
}

bool RunningService::EndedCleanly() const { return WIFEXITED(exitState) && WEXITSTATUS(exitState) == 0; }

int RunningService::MostMemory() const {
    std::ifstream status(fmt::format("/proc/{}/status", process));
    for (std::string word; status >> word;)
        if (word == "VmHWM:") return status >> word, std::stoi(word) >> 10;
    throw std::runtime_error("the service is not running");
}

void RunningService::Start() {
    std::vector<std::string> words = {BuildPath("bin/service"),
                                      "--port",
                                      std::to_string(port),
                                      "--data",
                                      data.Path(),
                                      "--bundles",
                                      bundles,
                                      "--settings",
                                      settings,
                                      "--with-parent",
                                      "--simulated-time",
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

RunningService::Answer RunningService::Fetch(const std::string& url, const std::string& body,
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

nlohmann::json RunningService::Ask(const std::string& what, const std::string& body,
                                   const char* method) const {
    const Answer answer = Fetch(address + what, body, method);
    if (answer.status != 200) throw std::runtime_error("the service refused " + what + ": " + answer.body);
    return json::parse(answer.body);
}
