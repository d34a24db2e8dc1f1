// Connections that nobody takes, or that end while their server's name is being looked up, which takes long on a
// lost network.
#include <atomic>

#include <dlfcn.h>
#include <gtest/gtest.h>
#include <netdb.h>

#include "engine/net/WebSocket.h"
#include "support/AwaitInRealTime.h"

namespace {

std::atomic<bool> isAsked = false, hasAnswered = false;

}  // namespace

// Takes the place of the C library's function in this program.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* wanted, addrinfo** found) {
    static const auto original = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    if (!name || std::string_view(name) != "slow.example") return original(name, service, wanted, found);
    isAsked = true;
    std::this_thread::sleep_for(std::chrono::minutes(1));
    hasAnswered = true;
    return EAI_AGAIN;
}

TEST(WebSocket, EndsWithoutWaitingForANameServer) {
    setenv("no_proxy", "*", 1);  // a proxy would look up the name itself
    {
        const engine::WebSocket socket("wss://slow.example/");
        AwaitInRealTime([] { return isAsked.load(); }, "the look-up");
    }
    EXPECT_FALSE(hasAnswered);
    unsetenv("no_proxy");
}

TEST(WebSocket, GoesThroughTheProxyThatRequestsUse) {
    for (const char* const name : {"https_proxy", "HTTPS_PROXY", "all_proxy", "ALL_PROXY"}) {
        isAsked = false;
        setenv(name, "http://slow.example/", 1);
        const engine::WebSocket socket("wss://chat.example/");
        AwaitInRealTime([] { return isAsked.load(); }, name);
        unsetenv(name);
    }
}

TEST(WebSocket, LeavesNoFileOpen) {
    const auto openFiles = [] {
        return std::distance(std::filesystem::directory_iterator("/proc/self/fd"), {});
    };
    const auto connect = [] {
        const engine::WebSocket socket("ws://127.0.0.1:1/");
        AwaitInRealTime([&] { return socket.HasEnded(); }, "the refusal");
    };
    connect();
    const auto before = openFiles();
    for (int connection = 0; connection < 20; ++connection) connect();
    AwaitInRealTime([&] { return openFiles() <= before; }, "the end of all files");
}
