// The connection state against a service that comes and goes.
#include <gmock/gmock.h>
#include <httplib.h>

#include "Device.h"
#include "engine/devices/DeviceNetwork.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/network/Connection.h"
#include "webclient/network/NetworkKickout.h"
#include "webclient/network/NetworkManager.h"

using namespace casino;
using namespace std::chrono_literals;

namespace {

TEST(ConnectionTest, TheStateTellsTheTruthWithinTenSecondsOfEachChange) {
    RunningService service;
    Device device(service);
    std::vector<bool> told;
    Connection::onNetworkStateChange.Add(&*Connection::instance, [&](bool state) { told.push_back(state); });
    constexpr double limit = 10 + 0.2;  // plus the frames that asking and telling take
    const auto becomes = [&](bool state) {
        return device.Until([&] { return Connection::IsConnected() == state; }, limit);
    };
    ASSERT_TRUE(becomes(true));
    told.clear();

    const struct {
        const char* what;
        std::function<void()> breakIt, mendIt;
    } troubles[] = {
        {"gone", [&] { service.Stop(); }, [&] { service.Start(); }},
        {"hangs", [&] { service.BeSlow(14s); }, [&] { service.Behave(); }},
        {"talks nonsense", [&] { service.AnswerNonsense(); }, [&] { service.Behave(); }},
        {"breaks off", [&] { service.DropReplies(); }, [&] { service.Behave(); }},
        {"network unplugged", [] { engine::TheNetwork().isPluggedIn = false; },
         [] { engine::TheNetwork().isPluggedIn = true; }},
    };
    std::vector<bool> expected;
    for (const auto& trouble : troubles) {
        SCOPED_TRACE(trouble.what);
        trouble.breakIt();
        EXPECT_TRUE(becomes(false));
        device.Run(6);
        trouble.mendIt();
        EXPECT_TRUE(becomes(true));
        device.Run(1);
        expected.insert(expected.end(), {false, true});
    }
    EXPECT_EQ(told, expected) << "each change is told once";
}

TEST(ConnectionTest, AsksLessOftenWhenItIsToldTo) {
    RunningService service;
    Device device(service);
    ASSERT_TRUE(device.Until([] { return Connection::IsConnected(); }));
    service.AnswerStatus(429, {.path = "site/connectiontest/", .next = 5 + 2});
    ASSERT_TRUE(device.Until([] { return !Connection::IsConnected(); }));
    EXPECT_FALSE(device.Until([] { return Connection::IsConnected(); }, 14)) << "one question every 5 s";
    EXPECT_TRUE(device.Until([] { return Connection::IsConnected(); }, 2));
}

TEST(ConnectionTest, OnlyGoldMembersMayStayWithoutANetwork) {
    RunningService service;
    Device device(service);
    engine::SceneObject& watch = engine::TheWorld().Create("Watch");
    watch.Add<NetworkManager>();
    watch.Add<NetworkKickout>();
    device.alerts.saysYes = false;
    const auto timesTold = [&] {
        device.alerts.texts.clear();
        engine::TheNetwork().isPluggedIn = false;
        device.Run(11);
        engine::TheNetwork().isPluggedIn = true;
        return device.alerts.texts.size();
    };
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    EXPECT_EQ(timesTold(), 0u);
    UserAPI::LogOut();
    EXPECT_EQ(timesTold(), 1u);
}

TEST(ConnectionTest, ARequestWithoutATransportIsAnsweredToo) {
    std::string answer;
    NetworkRequest::SendGetRequest("http://127.0.0.1/", [&](const std::string& body) { answer = body; });
    EXPECT_EQ(answer, "FAIL");
}

TEST(ConnectionTest, AWebServerGetsFormsAsFromABrowser) {
    httplib::Server echo;
    echo.Post("/", [](const httplib::Request& in, httplib::Response& out) {
        out.set_content(
            in.get_header_value("Content-Type") + " " + in.body + " " + in.get_header_value("Referer"),
            "text/plain");
    });
    const int port = echo.bind_to_any_port("127.0.0.1");
    const std::jthread serving([&] { echo.listen_after_bind(); });
    while (!echo.is_running()) std::this_thread::yield();
    const std::string address = fmt::format("http://127.0.0.1:{}/", port);
    std::vector<std::string> answers;
    const auto keep = [&](const std::string& body) { answers.push_back(body); };
    RunningService service;
    {
        Device device(service);
        NetworkRequest::SendPostRequest(address, Form()("sessionid", "b&c"), keep);
        NetworkRequest::SendPostRequest(address, R"({"a":"b&c"})", keep);
        device.Until([&] { return answers.size() == 2; });
    }
    echo.stop();
    EXPECT_THAT(answers,
                testing::ElementsAre("application/x-www-form-urlencoded sessionid=b%26c " + service.Address(),
                                     "application/json %7B%22a%22%3A%22b%26c%22%7D "));
}

TEST(ConnectionTest, NothingLeavesTheMachineUnencrypted) {
    RunningService service;
    Device device(service);
    std::string answer;
    NetworkRequest::SendGetRequest("http://example.com/", [&](const std::string& body) { answer = body; });
    EXPECT_EQ(answer, "FAIL");
    bool isRefused = false;
    NetworkRequest::SendGetTextureRequest("http://example.com/",
                                          [&](const auto& picture) { isRefused = !picture; });
    EXPECT_TRUE(isRefused);

    service.AnswerInstead(R"({"chat": "ws://example.com/", "playerPointsUpdate": 9})", {.path = "settings/"});
    MotherAPI::RequestSettings();
    ASSERT_TRUE(device.Until([] { return Persistence::ForThisRun().playerPointsUpdateCount == 9; }));
    EXPECT_NE(MotherAPI::ChatAddress(), "ws://example.com/") << "the chat gets the player's token";
}

}  // namespace
