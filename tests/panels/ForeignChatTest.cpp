// The chat against a Socket.IO server that nobody here wrote: chat_server.py.
#include <csignal>

#include "panels/ChatApp.h"
#include "webclient/APIInterface.h"

using namespace casino;

namespace {

// Its certificate is for "localhost", and self-signed.
class ForeignServer {
public:
    ForeignServer() {
        const std::string command = fmt::format(
            "cd '{}' && openssl req -x509 -newkey ec -pkeyopt ec_paramgen_curve:prime256v1 -nodes "
            "-subj /CN=localhost -addext subjectAltName=DNS:localhost -keyout key -out certificate "
            "2>/dev/null && echo $$ && exec timeout 300 /usr/bin/python3 '{}' certificate key",
            folder.Path().string(), SourcePath("tests/panels/chat_server.py"));
        output = popen(command.c_str(), "re");
        if (!output || std::fscanf(output, "%d %d", &process, &port) != 2)
            throw std::runtime_error("the chat server did not start");
    }
    ~ForeignServer() {
        unsetenv("SSL_CERT_FILE");
        kill(process, SIGTERM);
        pclose(output);
    }

    void Trust() const { setenv("SSL_CERT_FILE", (folder / "certificate").c_str(), 1); }
    std::string Address(const char* host = "localhost") const {
        return fmt::format("wss://{}:{}/", host, port);
    }

    bool Answers(const char* host) const {
        engine::WebSocket socket(Address(host) + "socket.io/?EIO=4&transport=websocket");
        bool hasSpoken = false;
        AwaitInRealTime([&] { return (hasSpoken = !socket.Take().empty()) || socket.HasEnded(); },
                        "the handshake");
        return hasSpoken;
    }

private:
    TemporaryFolder folder;
    FILE* output = nullptr;
    int process = 0, port = 0;
};

TEST(ForeignChat, UnderstandsUsFromJoiningToASecondDevice) {
    const ForeignServer server;
    EXPECT_FALSE(server.Answers("localhost")) << "nobody vouches for the certificate";
    server.Trust();
    EXPECT_FALSE(server.Answers("127.0.0.1")) << "it is for another name";
    ASSERT_TRUE(server.Answers("localhost"));

    ChatApp app;
    app.service.AnswerInstead(nlohmann::json{{"chat", server.Address()}}.dump(), {.path = "settings/"});
    app.SitDown(&CasinoApp::gold);
    app.OpenChat();
    app.AwaitMessage("Pico: ♥ and \\q");
    EXPECT_THAT(ChatApp::Messages(),
                testing::ElementsAre("Odette: See you at 8:30", "no name here", testing::_));

    app.Say("talk nonsense");
    app.AwaitMessage("Greta: talk nonsense");
    EXPECT_EQ(ChatApp::Messages().size(), 4u);
    app.Say(R"("Grüße" \ all)");
    app.AwaitMessage(R"(Greta: "Grüße" \ all)");
    app.Say("count pongs");
    app.AwaitMessage("Greta: three pongs");
    app.Say("hang up");
    app.AwaitMessage("Odette: Welcome back");

    ChatGuest elsewhere(server.Address() + "socket.io/", nlohmann::json::object());
    elsewhere.Await("40");
    elsewhere.Emit({"joinserver", "Greta", "mobile", {{"uid", APIInterface::GetUser().lmid}, {"pic", ""}}});
    app.Await([&] { return app.driver.Find("ConnectedElsewhereMessage").IsActive(); }, "the notice");
}

}  // namespace
