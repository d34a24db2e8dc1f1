#include <atomic>
#include <fstream>
#include <thread>

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <httplib.h>
#include <openssl/x509.h>

#include "engine/Log.h"
#include "engine/content/FileBytes.h"
#include "engine/net/Http.h"
#include "engine/net/WebSocket.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace std::chrono_literals;
using engine::Http;
using engine::HttpMethod;
using engine::HttpReply;
using engine::HttpRequest;
namespace fs = std::filesystem;

// A web service on a thread of its own.
template <class Server = httplib::Server>
class Site : public Server {
public:
    using Server::Server;
    ~Site() {
        this->stop();
        if (thread.joinable()) thread.join();
    }
    void Open() {
        port = this->bind_to_any_port("127.0.0.1");
        thread = std::thread([this] { this->listen_after_bind(); });
        while (!this->is_running()) std::this_thread::yield();
    }
    std::string At(const std::string& path) const {
        return "http://127.0.0.1:" + std::to_string(port) + path;
    }

    int port = 0;

private:
    std::thread thread;
};

std::string BigContent() {
    std::string content(4'000'000, '\0');
    for (size_t i = 0; i < content.size(); ++i) content[i] = static_cast<char>(i * 2654435761u >> 13);
    return content;
}

class HttpTest : public testing::Test {
protected:
    HttpTest() {
        // What a request looked like to the service.
        const auto echo = [](const httplib::Request& request, httplib::Response& response) {
            const auto header = [&](const char* name) { return request.get_header_value(name); };
            response.set_content(request.method + "|" + header("Content-Type") + "|" + header("X-Token") +
                                     "|" + header("Authorization") + "|" + request.body,
                                 "text/plain");
        };
        const auto fail = [](int status) {
            return [=](const httplib::Request&, httplib::Response& response) {
                response.status = status;
                response.set_content("{\"why\":1}", "application/json");
            };
        };
        for (auto* site : {&service, &other}) site->Get("/echo", echo).Post("/echo", echo).Put("/echo", echo);
        for (const int status : {300, 400, 404, 416, 500})
            service.Get("/" + std::to_string(status), fail(status));
        // Answers only once the test lets it, so that nothing depends on who is quicker.
        service.Get("/held", [this](const httplib::Request&, httplib::Response&) {
            const int now = ++atOnce;
            for (int most = mostAtOnce; most < now && !mostAtOnce.compare_exchange_weak(most, now);) {
            }
            isReleased.wait(false);
            --atOnce;
        });
        service.Get("/large", [this](const httplib::Request&, httplib::Response& response) {
            response.set_content(large, "application/octet-stream");
        });
        service.Get("/dropped", [](const httplib::Request&, httplib::Response& response) {
            response.set_content_provider(1000, "text/plain",
                                          [](size_t start, size_t, httplib::DataSink& sink) {
                                              return start == 0 && sink.write("half", 4);
                                          });
        });
        const auto redirect = [this](const httplib::Request& request, httplib::Response& response) {
            const std::string to = request.get_param_value("to");
            response.set_redirect(to == "other" ? other.At("/echo") : to,
                                  std::stoi(request.get_param_value("status")));
        };
        service.Get("/redirect", redirect).Post("/redirect", redirect).Put("/redirect", redirect);
        service.Get("/moved", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("/echo");
        });
        service.Get("/circle", [](const httplib::Request&, httplib::Response& response) {
            response.set_redirect("/circle");
        });
        service.Open();
        other.Open();
        engine::log::Clear();
        setenv("http_proxy", "http://127.0.0.1:1", 1);
    }
    ~HttpTest() override {
        Release();
        for (const char* proxy : {"http_proxy", "https_proxy"}) unsetenv(proxy);
    }

    void Release() {
        isReleased = true;
        isReleased.notify_all();
    }

    void Await(const std::function<bool()>& isSo) {
        const auto end = std::chrono::steady_clock::now() + 10s;
        while (!isSo()) {
            if (std::chrono::steady_clock::now() > end) throw std::runtime_error("waited in vain");
            http.Update(1ms);
        }
    }

    void Finish() {
        Await([&] { return http.Outstanding() == 0; });
    }

    HttpReply Ask(HttpRequest request) {
        std::optional<HttpReply> reply;
        http.Send(std::move(request), [&](const HttpReply& answer) { reply = answer; });
        Finish();
        return reply.value();
    }

    const std::string large = BigContent();
    std::atomic<bool> isReleased = false;
    std::atomic<int> atOnce = 0, mostAtOnce = 0;
    Site<> service, other;
    Http http{4};
};

TEST_F(HttpTest, SendsEachKindOfRequest) {
    const HttpReply get =
        Ask({.address = service.At("/echo"), .headers = {{"Content-Type", "application/json"}}});
    EXPECT_TRUE(get.ok);
    EXPECT_EQ(get.status, 200);
    EXPECT_EQ(get.error, "");
    EXPECT_EQ(get.body, "GET|application/json|||");

    const auto form = engine::FormBody({{"e-mail", "a+b@c.d"}, {"text", "50% = ä\n"}, {"empty", ""}});
    EXPECT_EQ(
        Ask({.method = HttpMethod::Post, .address = service.At("/echo"), .body = form}).body,
        "POST|application/x-www-form-urlencoded|||e-mail=a%2Bb%40c.d&text=50%25%20%3D%20%C3%A4%0A&empty=");
    EXPECT_EQ(
        Ask({.method = HttpMethod::Put, .address = service.At("/echo"), .body = engine::JsonBody("{}")}).body,
        "PUT|application/json|||{}");
    EXPECT_EQ(Ask({.method = HttpMethod::Post,
                   .address = service.At("/echo"),
                   .headers = {{"X-Token", "t"}, {"Authorization", ""}},
                   .body = {"", std::string("\0\xFF", 2)}})
                  .body,
              std::string("POST||t||\0\xFF", 11));
    EXPECT_EQ(Ask({.method = HttpMethod::Post, .address = service.At("/echo")}).body, "POST||||");
}

TEST_F(HttpTest, ReportsEachKindOfFailure) {
    struct Case {
        std::string address;
        int status;
        const char* body;
        double timeout = 0;
    };
    const Case cases[] = {
        {service.At("/400"), 400, "{\"why\":1}"},
        {service.At("/404"), 404, "{\"why\":1}"},
        {service.At("/500"), 500, "{\"why\":1}"},
        {service.At("/dropped"), 200, "half"},
        {service.At("/held"), 0, "", 0.05},
        {"http://127.0.0.1:1/", 0, ""},
        {"file:///etc/passwd", 0, ""},
        {"ftp://127.0.0.1/", 0, ""},
        {"127.0.0.1/", 0, ""},
        {"http://", 0, ""},
        {"", 0, ""},
    };
    for (const Case& failing : cases) {
        SCOPED_TRACE(failing.address);
        const auto start = std::chrono::steady_clock::now();
        const HttpReply reply = Ask({.address = failing.address, .timeout = failing.timeout});
        const std::chrono::duration<double> passed = std::chrono::steady_clock::now() - start;
        EXPECT_GE(passed.count(), failing.timeout * 0.9) << "given up too early";
        EXPECT_FALSE(reply.ok);
        EXPECT_EQ(reply.status, failing.status);
        EXPECT_EQ(reply.body, failing.body);
        EXPECT_NE(reply.error, "");
    }
    const HttpReply split =
        Ask({.address = service.At("/echo"), .headers = {{"X-Token", "a\r\nX-Admin: 1"}}});
    EXPECT_FALSE(split.ok);
}

TEST_F(HttpTest, KeepsSecretsOutOfTheLog) {
    Ask({.address = service.At("/404?token=secret")});
    Ask({.address = "http://user:secret@127.0.0.1:1/path?token=secret#secret"});
    Ask({.address = "ftp://secret:secret@127.0.0.1/?token=secret"});
    Ask({.address = "http://bad host:x?token=secret"});
    Ask({.method = HttpMethod::Post,
         .address = service.At("/404?token=secret"),
         .headers = {{"X-Token", "secret"}},
         .body = engine::FormBody({{"password", "secret"}})});
    EXPECT_EQ(engine::log::Lines().size(), 5u);
    EXPECT_TRUE(engine::log::Contains("GET http://127.0.0.1:1/path failed"));
    EXPECT_FALSE(engine::log::Contains("secret"));
    Ask({.address = service.At("/404/key-in-path"), .hasSecretAddress = true});
    EXPECT_FALSE(engine::log::Contains("key-in-path"));
}

TEST_F(HttpTest, RefusesAnUnknownCertificate) {
    const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(EVP_EC_gen("P-256"), EVP_PKEY_free);
    const std::unique_ptr<X509, decltype(&X509_free)> certificate(X509_new(), X509_free);
    X509_NAME* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"),
                               -1, -1, 0);
    X509_set_issuer_name(certificate.get(), name);
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 3600);
    X509_set_pubkey(certificate.get(), key.get());
    X509_sign(certificate.get(), key.get(), EVP_sha256());

    Site<httplib::SSLServer> secure(certificate.get(), key.get());
    std::atomic<int> asked = 0;
    secure.Get("/", [&](const httplib::Request&, httplib::Response&) { ++asked; });
    secure.Open();
    const std::string place = "://localhost:" + std::to_string(secure.port) + "/";
    const HttpReply reply = Ask({.address = "https" + place});
    EXPECT_FALSE(reply.ok);
    EXPECT_THAT(reply.error, testing::HasSubstr("certificate"));
    const engine::WebSocket socket("wss" + place);
    Await([&] { return socket.HasEnded(); });
    EXPECT_EQ(asked, 0);
}

TEST_F(HttpTest, FollowsRedirectsWithoutGivingAnythingAway) {
    struct Case {
        HttpMethod method;
        const char* query;
        const char* body;  // none: refused
    };
    const Case cases[] = {
        {HttpMethod::Get, "status=302&to=/echo", "GET||t|a|"},
        {HttpMethod::Post, "status=302&to=/echo", "GET||t|a|"},
        {HttpMethod::Post, "status=307&to=/echo", "POST|text/plain|t|a|password"},
        {HttpMethod::Put, "status=301&to=/echo", "PUT|text/plain|t|a|password"},
        {HttpMethod::Put, "status=303&to=/echo", "GET||t|a|"},
        {HttpMethod::Get, "status=302&to=other", "GET||||"},
        {HttpMethod::Post, "status=303&to=other", "GET||||"},
        {HttpMethod::Post, "status=307&to=other", nullptr},
        {HttpMethod::Get, "status=302&to=file:///etc/passwd", nullptr},
        {HttpMethod::Get, "status=302&to=/moved", "GET||t|a|"},
        {HttpMethod::Get, "status=302&to=/circle", nullptr},
    };
    for (const Case& redirect : cases) {
        SCOPED_TRACE(redirect.query);
        const HttpReply reply = Ask({.method = redirect.method,
                                     .address = service.At("/redirect?") + redirect.query,
                                     .headers = {{"X-Token", "t"}, {"Authorization", "a"}},
                                     .body = {"text/plain", "password"}});
        EXPECT_EQ(reply.ok, redirect.body != nullptr);
        if (redirect.body) {
            EXPECT_EQ(reply.body, redirect.body);
        }
    }
}

TEST_F(HttpTest, AChatOnAnotherMachineHasToBeEncrypted) {
    std::atomic<int> asked = 0;
    other.set_pre_routing_handler([&](const httplib::Request&, httplib::Response&) {
        ++asked;
        return httplib::Server::HandlerResponse::Handled;
    });
    setenv("https_proxy", other.At("").c_str(), 1);  // the one that a chat uses
    const engine::WebSocket socket("ws://a.example/");
    Await([&] { return socket.HasEnded(); });
    EXPECT_EQ(asked, 0);
}

TEST_F(HttpTest, EachServerLearnsWhoAsks) {
    std::atomic<int> told = 0;
    other.set_pre_routing_handler([&](const httplib::Request& request, httplib::Response&) {
        told += request.get_header_value("User-Agent") == Http::userAgent;
        return httplib::Server::HandlerResponse::Handled;
    });
    Ask({.address = other.At("/")});
    const engine::WebSocket chat(other.At("/"));
    Await([&] { return chat.HasEnded(); });
    EXPECT_EQ(told, 2);
}

// Through a proxy, as nobody here has a server at the web's usual ports.
TEST_F(HttpTest, ContentFollowsToTheEncryptedTwinOfItsServer) {
    setenv("http_proxy", other.At("").c_str(), 1);
    setenv("https_proxy", "http://127.0.0.1:1", 1);
    other.Post("http://a.example/", [](const httplib::Request&, httplib::Response& response) {
        response.set_redirect("https://a.example/", 307);
    });
    const HttpReply reply = Ask({.method = HttpMethod::Post, .address = "http://a.example/"});
    EXPECT_THAT(reply.error, testing::HasSubstr("connect")) << "it was on its way there";
    unsetenv("https_proxy");
}

TEST_F(HttpTest, StreamsALargeDownloadIntoAFile) {
    const TemporaryFolder folder;
    const fs::path file = folder / "bundle";

    const HttpReply reply =
        Ask({.address = service.At("/large"), .largestReply = large.size(), .file = file});
    EXPECT_TRUE(reply.ok);
    EXPECT_EQ(reply.body, "");
    EXPECT_TRUE(engine::ReadFile(file, large.size()) == large);
    EXPECT_TRUE(Ask({.address = service.At("/large"), .largestReply = large.size()}).body == large);

    // A failure leaves the old file as it was.
    EXPECT_FALSE(Ask({.address = service.At("/large"), .largestReply = large.size() - 1, .file = file}).ok);
    EXPECT_FALSE(Ask({.address = service.At("/large")}).ok) << "every request has a limit";
    EXPECT_EQ(Ask({.address = service.At("/404"), .file = file}).body, "{\"why\":1}");
    EXPECT_FALSE(Ask({.address = service.At("/300"), .file = file}).ok) << "it names no other address";
    EXPECT_FALSE(Ask({.address = service.At("/echo"), .file = folder / "absent" / "bundle"}).ok);
    fs::create_directory(folder / "taken");
    EXPECT_FALSE(
        Ask({.address = service.At("/large"), .largestReply = large.size(), .file = folder / "taken"}).ok);
    EXPECT_EQ(fs::file_size(file), large.size());
    EXPECT_EQ(std::distance(fs::directory_iterator(folder.Path()), {}), 2);
}

TEST_F(HttpTest, ADownloadGoesOnWhereItBrokeOff) {
    const TemporaryFolder folder;
    const fs::path file = folder / "bundle";
    std::atomic<size_t> sent = 0, untilCut = 0;
    service.Get("/flapping", [&](const httplib::Request&, httplib::Response& response) {
        response.set_content_provider(large.size(), "text/plain",
                                      [&](size_t start, size_t length, httplib::DataSink& sink) {
                                          length = std::min({length, untilCut.load(), size_t{50'000}});
                                          untilCut -= length;
                                          sent += length;
                                          return length > 0 && sink.write(large.data() + start, length);
                                      });
    });
    const auto fetch = [&] {
        untilCut = large.size() * 2 / 5;
        return Ask({.address = service.At("/flapping"), .largestReply = large.size(), .file = file}).ok;
    };
    EXPECT_FALSE(fetch());
    EXPECT_FALSE(fetch());
    EXPECT_FALSE(fs::exists(file));
    EXPECT_TRUE(fetch());
    EXPECT_TRUE(engine::ReadFile(file, large.size()) == large);
    EXPECT_LE(sent, large.size() + 10);

    // More had been downloaded than there is: it was part of another file.
    folder.Write("bundle.part", "old");
    EXPECT_FALSE(Ask({.address = service.At("/416"), .file = file}).ok);
    EXPECT_FALSE(fs::exists(folder / "bundle.part"));
}

TEST_F(HttpTest, TellsHowFarADownloadIs) {
    // This reply does not say how much will come.
    service.Get("/halves", [&](const httplib::Request&, httplib::Response& response) {
        response.set_chunked_content_provider("text/plain", [&](size_t start, httplib::DataSink& sink) {
            if (start > 0) isReleased.wait(false);
            if (start < 2000) return sink.write(std::string(1000, 'x').data(), 1000);
            sink.done();
            return true;
        });
    });
    std::vector<float> shares;
    const auto note = [&](float share) {
        shares.push_back(share);
        Release();
    };
    EXPECT_TRUE(Ask({.address = service.At("/halves"), .largestReply = 2000, .onProgress = note}).ok);
    EXPECT_EQ(shares, (std::vector<float>{0.5f, 1}));
}

TEST_F(HttpTest, LetsRequestsWaitTheirTurn) {
    int answered = 0;
    for (int i = 0; i < 24; ++i)
        http.Send({.address = service.At("/held")}, [&](const HttpReply& reply) { answered += reply.ok; });
    Await([&] { return atOnce >= 4; });
    Release();
    Finish();
    EXPECT_EQ(answered, 24);
    EXPECT_EQ(mostAtOnce, 4);
}

TEST_F(HttpTest, TheTimeInTheQueueDoesNotCountTowardsATimeOut) {
    std::vector<Http::Id> running;
    for (int i = 0; i < 4; ++i) running.push_back(http.Send({.address = service.At("/held")}));
    http.Send({.address = service.At("/held"), .timeout = 0.1});
    Await([&] { return atOnce >= 4; });
    std::this_thread::sleep_for(100ms);
    const auto start = std::chrono::steady_clock::now();
    for (const Http::Id id : running) http.Cancel(id);
    Finish();
    EXPECT_GE(std::chrono::steady_clock::now() - start, 50ms);
}

TEST_F(HttpTest, WhatIsCancelledMakesRoomForOthers) {
    std::vector<Http::Id> running;
    for (int i = 0; i < 4; ++i) running.push_back(http.Send({.address = service.At("/held")}));
    Await([&] { return atOnce >= 4; });
    for (const Http::Id id : running) http.Cancel(id);
    EXPECT_TRUE(Ask({.address = service.At("/echo")}).ok);
}

TEST_F(HttpTest, SmallQuestionsDoNotWaitForDownloads) {
    std::string order;
    for (int i = 0; i < 8; ++i)
        http.Send({.address = service.At("/held")}, [&](const HttpReply&) { order += 's'; });
    Await([&] { return atOnce >= 4; });
    http.Send({.address = service.At("/nowhere"), .skipsQueue = true}, [&](const HttpReply&) {
        order += 'q';
        Release();
    });
    Finish();
    EXPECT_EQ(order, "qssssssss");
}

TEST_F(HttpTest, WaitsOnlyAsLongAsAsked) {
    http.Send({.address = service.At("/held")});
    Await([&] { return atOnce >= 1; });
    http.Update(1ms);
    EXPECT_EQ(http.Outstanding(), 1);
}

TEST_F(HttpTest, FastRunsGetQuickRepliesInTheNextFrameAndWaitForSlowOnesInRealTime) {
    std::string heard;
    for (const std::string path : {"/large", "/echo", "/404"})
        http.Send({.address = service.At(path)}, [&, path](const HttpReply&) { heard += path; });
    http.Await(10s);
    http.Update();
    EXPECT_EQ(heard, "/large/echo/404");

    http.Send({.address = service.At("/held")});
    const auto start = std::chrono::steady_clock::now();
    for (int frame = 0; frame < 3; ++frame) http.Await(1ms);
    EXPECT_GE(std::chrono::steady_clock::now() - start, 50ms);
}

TEST_F(HttpTest, UnderSimulatedTimeDelaysAndTimeOutsFollowItsClock) {
    service.Get("/late", [](const httplib::Request& request, httplib::Response& response) {
        if (request.has_header("Simulated-Time")) response.set_header("Simulated-Delay", "8000");
    });
    int now = 0;
    http.SimulateTime([&] { return now; });
    std::string heard;
    const auto note = [&](const HttpReply& reply) { heard += fmt::format("{} at {}, ", reply.ok, now); };
    http.Send({.address = service.At("/late")}, note);
    http.Send({.address = service.At("/late"), .timeout = 5}, note);
    http.Send({.address = service.At("/echo"), .timeout = 1e-9}, note);
    for (now = 1; now < 10; ++now) {
        http.Await(1ms);
        http.Update();
    }
    EXPECT_EQ(heard, "true at 1, false at 5, true at 8, ");
}

TEST_F(HttpTest, HandlersMaySendAndCancel) {
    std::vector<std::string> heard;
    const auto never = [&](const HttpReply&) { heard.push_back("cancelled"); };
    Http::Id running = 0, queued = 0, refused = 0, first = 0;
    first = http.Send({.address = service.At("/echo")}, [&](const HttpReply&) {
        heard.push_back("first");
        for (const Http::Id id : {first, running, queued, refused, 12345}) http.Cancel(id);
        http.Send({.address = ""}, [&](const HttpReply&) { heard.push_back("second"); });
    });
    running = http.Send({.address = service.At("/held")}, never);
    for (int i = 0; i < 4; ++i)
        queued = http.Send({.address = service.At("/held")}, i == 3 ? never : Http::Handler());
    Await([&] { return !heard.empty(); });
    EXPECT_EQ(heard, std::vector<std::string>{"first"})
        << "a request is never answered in the frame that sends it";
    Release();
    Finish();
    EXPECT_EQ(heard, (std::vector<std::string>{"first", "second"}));
}

TEST_F(HttpTest, HandlersMayEndEverything) {
    for (const bool fromProgress : {false, true}) {
        auto mine = std::make_unique<Http>();
        // Owned by the handler: if it is freed too early, the sanitizer reports it.
        const auto end = [&, word = std::string(100, 'x')] {
            mine.reset();
            EXPECT_EQ(word.size(), 100u);
        };
        for (int i = 0; i < 3; ++i) {
            HttpRequest request{.address = service.At("/large"), .largestReply = large.size()};
            if (fromProgress) request.onProgress = [end](float) { end(); };
            mine->Send(std::move(request), [end](const HttpReply&) { end(); });
        }
        Await([&] { return mine->Update(1ms), !mine; });
    }
}

TEST(UrlText, GoesBothWays) {
    std::string all;
    for (int byte = 0; byte < 256; ++byte) all += static_cast<char>(byte);
    EXPECT_EQ(engine::UrlDecode(engine::UrlEncode(all)), all);
    EXPECT_EQ(engine::UrlEncode("aZ09-._~ +&/"), "aZ09-._~%20%2B%26%2F");
    EXPECT_EQ(engine::UrlDecode("a+b%2b%C3%a4%zz%4"), "a b+ä%zz%4");
}

}  // namespace
