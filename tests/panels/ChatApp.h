// The whole app at a table, for tests of the chat, and somebody at the other end of it.
#pragma once

#include <deque>
#include <mutex>
#include <thread>

#include <gmock/gmock.h>

#include "engine/net/WebSocket.h"
#include "engine/ui/Label.h"
#include "foundation/Settings.h"
#include "panels/chat/ChatSystem.h"
#include "panels/chat/ChatSystemInterface.h"
#include "service/Player.h"
#include "support/AwaitInRealTime.h"
#include "support/CasinoApp.h"
#include "webclient/chat/ChatClient.h"

// Writes and reads the chat's packets itself.
class ChatGuest {
public:
    using json = nlohmann::json;

    ChatGuest(const std::string& address, const json& proof)
        : socket(address + "?EIO=4&transport=websocket") {
        socket.Send("40" + proof.dump());
    }
    // Signs in with the local service, and enters its room.
    ChatGuest(const RunningService& service, const CasinoApp::Member& member)
        : ChatGuest(service.Address() + "chat/", Player(service).SignIn(member.email, member.password)) {
        Emit({"joinserver", "Somebody Else", "mobile", {{"uid", 1}, {"pic", ""}}});
        Emit({"joinRoom", Hear("roomList")[1]["rooms"][0]["id"]});
        history = Hear("history")[1];
    }

    void Emit(const json& event) { socket.Send("42" + event.dump()); }
    void Say(const std::string& message) { Emit({"send", "now", message}); }

    // What follows these letters in the next packet that begins with them.
    std::string Await(const std::string& beginning) {
        AwaitInRealTime(
            [&] {
                const std::lock_guard lock(mutex);
                while (!packets.empty() && !packets.front().starts_with(beginning)) packets.pop_front();
                return !packets.empty();
            },
            beginning);
        const std::lock_guard lock(mutex);
        const std::string packet = packets.front();
        packets.pop_front();
        return packet.substr(beginning.size());
    }
    json Hear(const std::string& event) {
        const std::string beginning = "[\"" + event + "\"";
        return json::parse(beginning + Await("42" + beginning));
    }
    // "Greta: Hello"
    std::string HearMessage() {
        const json event = Hear("chat");
        return event[2]["name"].get<std::string>() + ": " + event[3].get<std::string>();
    }

    engine::WebSocket socket;
    json history;

private:
    // However long the test is busy elsewhere, a ping is answered: the server would hang up.
    void Listen(const std::stop_token& stop) {
        for (; !stop.stop_requested(); std::this_thread::sleep_for(std::chrono::milliseconds(2)))
            for (std::string& packet : socket.Take()) {
                const std::lock_guard lock(mutex);
                packet == "2" ? socket.Send("3") : packets.push_back(std::move(packet));
            }
    }

    std::mutex mutex;
    std::deque<std::string> packets;
    std::jthread listener{[this](const std::stop_token& stop) { Listen(stop); }};
};

class ChatApp : public CasinoApp {
public:
    static constexpr Member secondGold{"Gus", "friend@example.com", "play-friend"};

    ChatApp() : ChatApp(Options()) {}
    explicit ChatApp(const Options& options) : CasinoApp(options) {
        casino::Settings::current.chat = service.Address() + "chat/";
    }

    // As a guest, without a member.
    void SitDown(const Member* member) {
        AwaitLobby();
        if (member) SignIn(*member);
        driver.Wait(1);
        Enter(casino::App::IsKenoOrKenoMobile() ? "ClassicKeno" : "PSL3510_3H");
    }
    // Game time stands still while it is the server's turn, so that it is the same afterwards on any machine.
    void Await(const std::function<bool()>& isSo, const std::string& what) {
        AwaitInRealTime([&] { return driver.Frame(IsOnTheLine() ? 0 : engine::Driver::frameLength), isSo(); },
                        what);
    }
    static bool IsOnTheLine() {
        const auto* window = dynamic_cast<casino::ChatSystemInterface*>(casino::ChatWindow::instance.Get());
        return window && window->Need<casino::ChatSystem>().IsListening();
    }
    void AwaitRoom() { Await(casino::ChatClient::IsChatReady, "the room"); }
    void AwaitMessage(const std::string& message) {
        Await([&] { return !Messages().empty() && Messages().back() == message; }, message);
    }

    static std::string Bar() { return casino::App::IsMobile() ? "ChatBtn" : "ChatBar"; }
    void OpenChat() {
        if (!driver.Find("ChatPanel").IsActive()) driver.Tap(Bar());
        driver.Wait(0.5);
    }
    void Say(const std::string& message) {
        driver.Tap("ChatInputField");
        driver.Type(message);
        driver.Key("Return");
    }
    static std::vector<std::string> Messages() {
        std::vector<std::string> messages;
        for (const engine::SceneObject* row : engine::FindAll("ChatMessage"))
            messages.push_back(engine::PlainText(row->Need<engine::Label>().Text()));
        return messages;
    }
};
