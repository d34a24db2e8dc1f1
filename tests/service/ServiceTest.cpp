#include <fstream>

#include <fcntl.h>
#include <gmock/gmock.h>
#include <httplib.h>
#include <netinet/in.h>

#include "ChangeDatabase.h"
#include "Player.h"
#include "support/BytesOf.h"
#include "support/Packed.h"
#include "support/Paths.h"

namespace {

using nlohmann::json;
using namespace std::chrono_literals;

const std::string guid = "0f8fad5b-d9cb-469f-a165-70867728950e";

// For requests that no app makes.
httplib::Client ClientOf(const RunningService& service) {
    return httplib::Client(service.Address().substr(0, service.Address().size() - 1));
}

// A client that compresses by itself may do so in a way that the service does not know.
const httplib::Headers arePacked{{"Content-Encoding", "deflate"}};

// For requests that no client library would send. Returns the socket.
int CallerOf(const RunningService& service, std::string_view words) {
    const int port = std::stoi(service.Address().substr(service.Address().rfind(':') + 1));
    const sockaddr_in place{AF_INET, htons(port), {htonl(INADDR_LOOPBACK)}, {}};
    const int caller = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    EXPECT_EQ(connect(caller, reinterpret_cast<const sockaddr*>(&place), sizeof place), 0);
    EXPECT_EQ(send(caller, words.data(), words.size(), 0), std::ssize(words));
    return caller;
}

class ServiceTest : public testing::Test {
protected:
    RunningService service;
    Player player{service};
};

TEST_F(ServiceTest, EveryReplyCarriesWhatTheAppReads) {
    player.SignIn("gold@example.com", "play-gold");
    const Player::Values game = {{"gameid", std::to_string(kenoClassic)}};
    const Player::Values details = player.Signed({{"loginStamp", player.signIn["loginStamp"].dump()}});
    const Player::Values picture =
        player.Signed({{"img", Player::Picture()}, {"img_small", Player::Picture()}});
    const Player::Values hit = player.Signed({{"gameid", "113"},
                                              {"img", Player::Picture()},
                                              {"handid", "1"},
                                              {"totalwin", "5000"},
                                              {"debug", "False"}});

    const struct {
        const char* endpoint;
        bool posts;
        Player::Values values;
        std::vector<const char*> keys;
    } cases[] = {
        {"site/connectiontest/", false, {}, {"success"}},
        {"users/user_id/",
         false,
         details,
         {"success", "lmid", "avatarURL", "formattedName", "accountLevel", "dev"}},
        {"session/",
         false,
         player.Signed(game),
         {"sessionid", "dealnum", "credits", "day", "screenHand", "dayscore"}},
        {"site/topscores/", false, {}, {"success", "topscores"}},
        {"leaderboard/", false, game, {"success", "leaders", "thedate"}},
        {"site/bighit/", false, {}, {"success", "imageURL", "user", "timeString"}},
        {"contests/", false, {}, {"success", "daily", "weekly", "monthly", "kenoweekly"}},
        {"site/heroes/", false, {}, {"success", "heroes"}},
        {"games/", false, game, {"success", "desc"}},
        {"games/training/", false, game, {"success", "training"}},
        {"settings/", false, {}, {"chat", "iadStart", "iadFreq", "playerPointsUpdate", "burgerMenu"}},
        {"version/", false, {{"v", "1.5"}}, {"success", "isCurrent", "latestVersion", "hidden", "goldgames"}},
        {"playerpoints/add/", true, player.Signed({{"amount", "3"}}), {"success", "balance", "max"}},
        {"screen/", true, hit, {"success", "url", "shareUrl"}},
        {"users/pic/", true, picture, {"success"}},
        {"users/privacy_update/", true, player.Signed({{"optout", "1"}}), {"success"}},
        {"support/", true, {{"category", "Other"}, {"message", "Hello"}}, {"success"}},
        {"users/email/", false, player.Signed({{"email", "greta@example.com"}}), {"success"}},
    };
    for (const auto& [endpoint, posts, values, keys] : cases) {
        const json reply = posts ? player.Post(endpoint, values) : player.Get(endpoint, values);
        for (const char* key : keys)
            EXPECT_TRUE(reply.contains(key)) << endpoint << " lacks " << key << ": " << reply;
        EXPECT_TRUE(reply.value("success", true)) << endpoint << ": " << reply;
    }
    EXPECT_EQ(player.Get("version/", {{"v", "1.2"}})["isCritical"], false) << "the oldest that may play";
    EXPECT_EQ(RunningService::Fetch(service.Address() + "lm_api/nowhere/?lm_app=kenomobile").status, 404);
    EXPECT_EQ(RunningService::Fetch(service.Address() + "lm_api/site/topscores/").status, 400);
    EXPECT_EQ(RunningService::Fetch(player.Url("users/login/")).status, 405);
}

TEST_F(ServiceTest, EveryPictureThatTheLobbyNamesIsThere) {
    const json heroes = player.Get("site/heroes/"), contests = player.Get("contests/");
    const json leaders = player.Get("leaderboard/", {{"gameid", "113"}});
    std::vector<std::string> pictures = {player.Get("site/bighit/")["imageURL"]};
    for (const json& hero : heroes["heroes"]) pictures.push_back(hero["imageURL"]);
    for (const json& leader : leaders["leaders"])
        pictures.push_back(service.Address() + leader["profile_pic"].get<std::string>().substr(1));
    for (const char* contest : {"daily", "weekly", "monthly", "kenoweekly"})
        pictures.push_back(service.Address() +
                           contests[contest][0]["gameImage"].get<std::string>().substr(1));
    for (const char* name : {"Greta", "Silas", "Bea", "Nell"})
        pictures.push_back(service.Address() + service.Account(name)["avatar"].get<std::string>());

    EXPECT_GE(pictures.size(), 20u);
    // As if this picture had been made from another drawing, newer than the one that has since replaced it.
    const std::filesystem::path made = BuildPath("bin/service-pictures/pictures/contests/keno.png");
    create_directories(made.parent_path());
    // In a single step, since the services of other tests serve this file too.
    const std::filesystem::path unnamed = made.string() + ".another";
    std::ofstream(unnamed) << "another";
    rename(unnamed, made);
    for (const std::string& picture : pictures) {
        const std::string beginning = picture.ends_with(".jpg") ? "\xFF\xD8" : "\x89PNG";
        EXPECT_TRUE(RunningService::Fetch(picture).body.starts_with(beginning)) << picture;
    }
}

TEST_F(ServiceTest, EveryBuildIsLedToItsOwnPages) {
    for (const auto& [app, pages] : {std::pair{"kenomobile", "kenomobileapp/"},
                                     {"keno", "kenoapp/"},
                                     {"lmmobile", "lmmobileapp/"},
                                     {"lm", "lmapp/"},
                                     {"ormund", "lmapp/"}}) {
        const auto ask = [&, app = app](const char* endpoint) {
            return json::parse(RunningService::Fetch(fmt::format("{}lm_api/{}?lm_app={}&platform=android",
                                                                 service.Address(), endpoint, app))
                                   .body);
        };
        const json contests = ask("contests/"), heroes = ask("site/heroes/")["heroes"];
        EXPECT_EQ(contests["kenoweekly"].empty(), !std::string_view(app).starts_with("keno")) << app;
        for (const json& address : {contests["daily"][0]["url"], heroes[0]["actionURL"],
                                    heroes[1]["actionURL"], ask("version/")["upgradeUrl"]}) {
            EXPECT_THAT(address.get<std::string>(), testing::StartsWith(service.Address() + pages));
            EXPECT_EQ(RunningService::Fetch(address).status, 200) << address;
        }
    }
}

TEST_F(ServiceTest, MembersOfEveryLevelSignIn) {
    const struct {
        const char *name, *password, *level;
        int emailConfirmed;
    } members[] = {{"gold@example.com", "play-gold", "g", 1},
                   {"silver@example.com", "play-silver", "s", 1},
                   {"Bea", "play-basic", "b", 1},
                   {"new@example.com", "play-new", "b", 0}};
    for (const auto& [name, password, level, emailConfirmed] : members) {
        EXPECT_FALSE(player.SignIn(name, "something else")["success"]);
        player.SignIn(name, password);
        const json details = player.Details();
        EXPECT_EQ(details["accountLevel"], level);
        EXPECT_EQ(details["emailConfirmed"], emailConfirmed);
    }
    EXPECT_FALSE(player.SignIn("Odette", "")["success"]) << "an account without a password";

    player.SignIn("Greta", "play-gold");
    service.SignOut("Greta");
    const json details = player.Get("users/user_id/", player.Signed({{"loginStamp", "1"}}));
    EXPECT_EQ(details["forceLogout"], 1);
}

TEST_F(ServiceTest, NobodyElseTakesBackARefusalOfPersonalisedAdverts) {
    player.SignIn("Greta", "play-gold");
    EXPECT_TRUE(player.Post("users/privacy_update/", player.Signed({{"optout", "1"}}))["success"]);
    Player other(service);
    other.SignIn("Silas", "play-silver");
    const std::string greta = player.signIn["lmid"].dump();
    for (Player::Values values : {Player::Values(), other.Signed()}) {
        values["lmid"] = greta;
        values["optout"] = "0";
        EXPECT_FALSE(other.Post("users/privacy_update/", values)["success"]);
    }
    EXPECT_EQ(service.Account("Greta")["donotsell"], 1);
}

TEST_F(ServiceTest, DeletedTicketsLeaveTheOthersInTheList) {
    httplib::Client client = ClientOf(service);
    client.set_basic_auth("devi", "file-tickets");
    const std::string tickets = "/tracker/api/v1/projects/30298/tickets";
    for (const char* summary : {"One", "Two", "Three"})
        client.Post(tickets, fmt::format("<ticket><summary>{}</summary></ticket>", summary),
                    "application/xml");
    std::filesystem::remove_all(service.Data() / "tickets/1");
    std::filesystem::remove_all(service.Data() / "tickets/2");
    client.Post(tickets, "<ticket><summary>Four</summary></ticket>", "application/xml");
    std::vector<int> ids;
    for (const json& ticket : json::parse(client.Get(tickets + ".json")->body)) ids.push_back(ticket["id"]);
    EXPECT_EQ(ids, (std::vector{4, 3}));
}

TEST_F(ServiceTest, AHundredHandsTogetherHaveToWinMoreForAPicture) {
    constexpr int kellmarDraw = 203;
    player.SignIn("Greta", "play-gold");
    const json one = player.OpenSession(kenoClassic), hundred = player.OpenSession(kellmarDraw);
    EXPECT_EQ(one["screenTotal"], one["screenHand"]);
    EXPECT_EQ(hundred["screenHand"], one["screenHand"]);
    EXPECT_GT(hundred["screenTotal"], one["screenTotal"]);
}

TEST_F(ServiceTest, SigningUpSignsInAndNamesWhatIsTaken) {
    const Player::Values form = {{"firstname", "Ida"},
                                 {"lastname", "Moor"},
                                 {"email", "ida@example.com"},
                                 {"nickname", "Ida"},
                                 {"pass", "secret"}};
    player.signIn = player.Post("users/join/", form);
    EXPECT_TRUE(player.signIn["success"]);
    EXPECT_NE(player.OpenSession(kenoClassic)["sessionid"], 0);
    EXPECT_TRUE(player.SignIn("IDA@example.com", "secret")["success"]);

    auto second = form;
    EXPECT_EQ(player.Post("users/join/", second)["dup"], "email");
    second["email"] = "other@example.com";
    EXPECT_EQ(player.Post("users/join/", second)["dup"], "nickname");
    for (const char* lookAlike : {" Ida ", "Gre:ta", "greta :", "Greta\ufe0f", "\u200bGreta"}) {
        second["nickname"] = lookAlike;
        EXPECT_EQ(player.Post("users/join/", second)["dup"], "nickname") << lookAlike;
    }
    second["nickname"] = "gold@example.com";
    EXPECT_EQ(player.Post("users/join/", second)["dup"], "nickname") << "it would sign in as somebody else";
    for (const std::string& name :
         {std::string("Greta\0x", 7), std::string("Greta\n"), std::string("Greta\u00a0"),
          std::string("Greta\U0001d159"), std::string("\u202eaterG"), std::string("Harbour\u3164Joe"),
          std::string(":\u200b")}) {
        second["nickname"] = name;
        EXPECT_EQ(player.Post("users/join/", second)["dup"], "Enter a nickname");
    }
    second["lastname"] = second["nickname"] = "渡邉\U000e0102";
    EXPECT_TRUE(player.Post("users/join/", second)["success"]);
    second["email"] = "third@example.com";
    second["nickname"] = "渡邉";
    EXPECT_EQ(player.Post("users/join/", second)["dup"], "nickname") << "it looks like the other";
    second["nickname"] = "Zoë’s❤️@example.com";
    EXPECT_TRUE(player.Post("users/join/", second)["success"]);
    player.SignIn("Ida", "secret");
    EXPECT_FALSE(player.Get("users/email/", player.Signed({{"email", second["nickname"]}}))["success"])
        << "somebody signs in with it";
}

TEST_F(ServiceTest, AReplacedPhotoIsDeleted) {
    player.SignIn("Greta", "play-gold");
    const auto send = [&] {
        player.Post("users/pic/", player.Signed({{"img", Player::Picture()}}));
        return service.Address() + service.Account("Greta")["avatar"].get<std::string>();
    };
    const std::string former = send(), latest = send();
    EXPECT_EQ(RunningService::Fetch(former).status, 404);
    EXPECT_EQ(RunningService::Fetch(latest).status, 200);
}

TEST_F(ServiceTest, ADeviceKeyIsOneGuestForEver) {
    const json first = player.Get("users/vlogin/", {{"vkey", guid}});
    service.Stop();
    EXPECT_TRUE(service.EndedCleanly());
    service.Start();
    player.signIn = player.Get("users/vlogin/", {{"vkey", guid}});
    EXPECT_EQ(player.signIn["lmid"], first["lmid"]);
    EXPECT_EQ(player.OpenSession(kenoClassic)["sessionid"], 0) << "guests play on their own credits";
}

TEST_F(ServiceTest, AFacebookProfileSignsUpOnceAndThenSignsIn) {
    Player::Values profile = {
        {"u", "1234"}, {"e", "ida@example.com"}, {"n", "Ida"}, {"t", "forged"}, {"vkey", guid}};
    EXPECT_FALSE(player.Post("facebook/", profile)["success"]);
    const Player::Values form = {
        {"email", "ida@example.com"}, {"nickname", "Ida"}, {"pass", ""}, {"fbuid", "1234"}};
    EXPECT_FALSE(player.Post("users/join/", form)["success"]) << "a profile that nobody has proved";

    profile["t"] = "local-social-sign-in";
    EXPECT_EQ(player.Post("facebook/", profile)["msg"], "prompt");
    const json member = player.Post("users/join/", form);
    EXPECT_TRUE(member["success"]);
    EXPECT_EQ(player.Post("facebook/", profile)["msg"], "login");
    EXPECT_EQ(player.Get("users/vlogin/", {{"vkey", guid}})["lmid"], member["lmid"]);
}

TEST_F(ServiceTest, EveryRoundIsBookedOnceWhateverThePlayerHears) {
    player.SignIn("Greta", "play-gold");
    EXPECT_EQ(player.OpenSession(kenoClassic)["credits"], "10000");
    service.DropReplies({.path = "session/score/", .every = 10});

    int balance = 10'000, unheard = 0;
    for (int round = 0; round < 100; ++round) {
        const int bet = 5, win = round % 7 * 2;
        balance += win - bet;
        json reply = player.PlayRound(bet, win);
        if (reply.is_null()) {
            ++unheard;
            reply = player.Post("session/score/", player.Round(bet, win));
        }
        ASSERT_EQ(reply["bankroll"], balance) << "round " << round;
        ASSERT_EQ(reply["dayscore"], balance - 10'000);
    }
    EXPECT_EQ(unheard, 11);
    const json book = service.Rounds("Greta");
    EXPECT_EQ(book.size(), 100u);
    EXPECT_EQ(std::ranges::count(book, 1, [](const json& round) { return round["repeats"].get<int>(); }),
              unheard);
    EXPECT_EQ(player.OpenSession(kenoClassic)["credits"], std::to_string(balance));
}

TEST_F(ServiceTest, ForgedAndImpossibleRoundsChangeNothing) {
    Player other(service);
    other.SignIn("Silas", "play-silver");
    other.OpenSession(kenoClassic);
    player.SignIn("Greta", "play-gold");
    player.OpenSession(kenoClassic);
    player.deal = 1;

    const auto with = [this](const char* name, const std::string& value) {
        auto form = player.Round(5, 50);
        form[name] = value;
        return form;
    };
    const struct {
        const char* what;
        Player::Values form;
    } posts[] = {
        {"a win that the hash does not cover", with("totalwin", "5000000")},
        {"another player's session", with("sessionid", other.session["sessionid"].dump())},
        {"another day", with("day", "200101")},
        {"a wrong token", with("token", "0")},
        {"another player's id", with("lmid", other.signIn["lmid"].dump())},
        {"a negative bet", player.Round(-5, 0)},
        {"a bet beyond any game", player.Round(10'001, 50)},
        {"a win beyond any game", player.Round(5, 2'147'483'647)},
        {"no number", with("totalbet", "5 OR 1")},
    };
    for (const auto& [what, form] : posts) {
        const json reply = player.Post("session/score/", form);
        EXPECT_TRUE(reply["success"] == false || reply["permitted"] == 0) << what << ": " << reply;
    }
    EXPECT_TRUE(service.Rounds("Greta").empty());
    EXPECT_EQ(service.Account("Greta")["balance"], 10'000);
    EXPECT_EQ(player.Post("session/score/", player.Round(5, 50))["bankroll"], 10'045);
}

TEST_F(ServiceTest, AMembersTokenOpensNobodyElsesAccountOrSession) {
    player.SignIn("Greta", "play-gold");
    player.OpenSession(kenoClassic);
    Player thief(service);
    thief.SignIn("Silas", "play-silver");
    thief.session = player.session;
    EXPECT_FALSE(thief.PlayRound(5, 50)["success"]) << "in Greta's session";

    thief.signIn["lmid"] = player.signIn["lmid"];
    EXPECT_EQ(thief.Details(), json({{"success", true}, {"forceLogout", 1}}));
    EXPECT_EQ(thief.OpenSession(kenoClassic)["sessionid"], 0);
    thief.session = player.session;
    EXPECT_EQ(thief.PlayRound(5, 50)["permitted"], 0);
    EXPECT_FALSE(thief.Get("users/email/", thief.Signed({{"email", "silas@example.com"}}))["success"]);
    EXPECT_FALSE(thief.Get("playerpoints/redeem/", thief.Signed({{"productID", "1"}}))["success"]);
    EXPECT_TRUE(service.Rounds("Greta").empty());
    EXPECT_EQ(service.Account("Greta")["email"], "gold@example.com");
}

TEST_F(ServiceTest, CreditsNeverRunOutAndTheScoreStaysTrue) {
    service.Change("Greta", {{"balance", 0}});
    player.SignIn("Greta", "play-gold");
    EXPECT_EQ(player.OpenSession(kenoClassic)["credits"], "10000");
    EXPECT_EQ(player.PlayRound(0, 700)["bankroll"], 10'700);
    EXPECT_EQ(player.PlayRound(10'000, 0)["bankroll"], 700);
    EXPECT_EQ(player.PlayRound(1'000, 0)["bankroll"], 9'700);
    EXPECT_EQ(player.PlayRound(0, 50)["dayscore"], -10'250) << "a free game";
}

TEST_F(ServiceTest, ASessionIsContinuedAndAMemberSuspendedWhereTestsAskForIt) {
    player.SignIn("Greta", "play-gold");
    const json first = player.OpenSession(kenoClassic);
    service.Change("Greta", {{"onesession", 1}});
    EXPECT_EQ(player.OpenSession(kenoClassic), first);
    player.PlayRound(0, 5);
    player.PlayRound(0, 5);
    const json continued = player.OpenSession(kenoClassic);
    EXPECT_EQ(continued["sessionid"], first["sessionid"]);
    EXPECT_EQ(continued["dealnum"], 2);
    EXPECT_NE(player.OpenSession(200)["sessionid"], first["sessionid"]) << "another game";

    service.Change("Greta", {{"suspended", 1}});
    EXPECT_EQ(player.PlayRound(0, 5)["permitted"], 0);
    EXPECT_FALSE(player.Post(
        "screen/",
        player.Signed({{"gameid", "113"}, {"totalwin", "5000"}, {"img", Player::Picture()}}))["success"]);
    EXPECT_EQ(service.Rounds("Greta").size(), 2u);
}

TEST_F(ServiceTest, ALateRoundCountsForItsOwnDay) {
    player.SignIn("Greta", "play-gold");
    player.OpenSession(kenoClassic);
    ChangeDatabase(service, "UPDATE sessions SET day = '200101', opened = 1");
    player.session["day"] = "200101";
    EXPECT_EQ(player.PlayRound(5, 50)["bankroll"], 10'045);
    EXPECT_EQ(player.OpenSession(kenoClassic)["dayscore"], 0);
}

TEST_F(ServiceTest, PasswordsCannotBeGuessedInBulk) {
    int looked = 0;
    for (int guess = 0; guess < 100; ++guess)
        looked += !player.SignIn(guess % 2 ? "Greta" : "gold@example.com", std::to_string(guess))
                       .contains("retryAfter");
    EXPECT_LT(looked, 10);
    for (const char* guess : {"1", "2", "3", "4", "5", "play-basic"})
        EXPECT_FALSE(player.SignIn("Bea", guess)["success"]) << "the right one comes too soon";
    for (int time = 0; time < 5; ++time) {
        player.SignIn("Silas", "Play-silver");
        EXPECT_TRUE(player.SignIn("Silas", "play-silver")["success"])
            << "who mistypes now and then is let in";
    }
}

TEST_F(ServiceTest, NoBodyIsLongerThanTheLimitHoweverItComes) {
    const std::string path = "/lm_api/support/?lm_app=kenomobile&platform=android";
    const auto post = [&](int megabytes, bool isCompressed) {
        const std::string text(megabytes << 20, 'x'), body = isCompressed ? Packed(text) : text;
        const auto reply = ClientOf(service).Post(
            path, isCompressed ? arePacked : httplib::Headers{},
            [&](size_t sent, httplib::DataSink& sink) {
                const std::string_view piece = std::string_view(body).substr(sent, 1 << 20);
                if (!piece.empty()) return sink.write(piece.data(), piece.size());
                sink.done();
                return true;
            },
            "text/plain");
        return reply && reply->status == 200;
    };
    std::signal(SIGPIPE, SIG_IGN);
    for (const bool isCompressed : {false, true}) {
        EXPECT_TRUE(post(1, isCompressed));
        EXPECT_FALSE(post(17, isCompressed));
    }
}

TEST_F(ServiceTest, NoStrangersRequestTakesMuchMemory) {
    // The address sanitizer would otherwise hold on to memory that has been freed.
    setenv("ASAN_OPTIONS", "quarantine_size_mb=0:thread_local_quarantine_size_kb=0", 1);
    service.Stop();
    service.Start();
    unsetenv("ASAN_OPTIONS");
    std::string manyFields = "a", longFields = "username=";
    // Short enough to be read as a form: otherwise its fields would not be counted.
    while (manyFields.size() < 7 << 20) manyFields += "&" + std::to_string(manyFields.size());
    longFields += std::string(4 << 20, 'x') + "&message=" + std::string(3 << 20, 'x');

    httplib::Client client = ClientOf(service);
    const int before = service.MostMemory();
    for (const char* endpoint : {"users/login/", "support/"})
        for (const std::string& form :
             {manyFields, longFields, longFields + longFields, std::string(60 << 20, 'x')})
            for (const bool isCompressed : {false, true}) {
                if (!isCompressed && form.size() > 16 << 20) continue;
                client.Post(fmt::format("/lm_api/{}?lm_app=keno&platform=android", endpoint),
                            isCompressed ? arePacked : httplib::Headers{}, isCompressed ? Packed(form) : form,
                            "application/x-www-form-urlencoded");
                EXPECT_LT(service.MostMemory() - before, 50)
                    << endpoint << " " << form.substr(0, 10) << (isCompressed ? " compressed" : "");
            }
    RunningService::Fetch(service.Address() + "kenoapp/site/", "dest=" + std::string(7 << 20, '"'), "GET");
    EXPECT_LT(service.MostMemory() - before, 50) << "a page that repeats what it was asked for";
    for (const char* chunk : {"5;", "0\r\nLast: "}) {
        const int caller = CallerOf(
            service,
            fmt::format("POST /cloud/events HTTP/1.1\r\nTransfer-Encoding: chunked\r\n\r\n{}", chunk));
        for (int sent = 0; sent < 100 && send(caller, manyFields.data(), 1 << 20, MSG_NOSIGNAL) > 0;) ++sent;
        close(caller);
        EXPECT_LT(service.MostMemory() - before, 50) << "a line without an end after " << chunk;
    }
    EXPECT_TRUE(player.SignIn("Greta", "play-gold")["success"]);
}

TEST_F(ServiceTest, NoPageInThePlayersBrowserCanPostOrChat) {
    const auto signUp = [&](const httplib::Headers& headers) {
        return ClientOf(service).Post("/lm_api/users/join/?lm_app=keno&platform=android", headers,
                                      "email=ida@example.com&nickname=Ida&pass=secret",
                                      "application/x-www-form-urlencoded");
    };
    EXPECT_EQ(signUp({{"Origin", "null"}})->status, 403);
    EXPECT_TRUE(json::parse(signUp({})->body)["success"]) << "nobody has taken the name";
    const auto greeting = ClientOf(service).Get("/chat/?EIO=4&transport=websocket",
                                                {{"Origin", "https://elsewhere.example"},
                                                 {"Connection", "Upgrade"},
                                                 {"Upgrade", "websocket"},
                                                 {"Sec-WebSocket-Version", "13"},
                                                 {"Sec-WebSocket-Key", "dGhlIHNhbXBsZSBub25jZQ=="}});
    EXPECT_TRUE(greeting && greeting->status == 403);
}

TEST_F(ServiceTest, SilentCallersKeepNobodyWaiting) {
    std::vector<int> callers;
    for (const char* words : {"", "POST /lm_api/users/login/ HTTP/1.1\r\nContent-Length: 9\r\n\r\na"})
        for (int caller = 0; caller < 40; ++caller) callers.push_back(CallerOf(service, words));
    const auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(player.Get("site/connectiontest/")["success"]);
    // It takes far less on an idle machine. The silent callers are let go only after 30 s.
    EXPECT_LT(std::chrono::steady_clock::now() - start, 10s);
    std::ranges::for_each(callers, close);
}

TEST_F(ServiceTest, TheAppHearsHowManyPlayersClubPointsTheDayStillBrings) {
    player.SignIn("Bea", "play-basic");
    const json before = player.Post("playerpoints/add/", player.Signed({{"amount", "0"}}));
    const json after = player.Post("playerpoints/add/", player.Signed({{"amount", "5000"}}));
    EXPECT_EQ(after["balance"], before["balance"].get<int>() + 5000);
    EXPECT_EQ(after["max"], before["max"]);
    EXPECT_EQ(after["max"], after["balance"]);
    EXPECT_FALSE(player.Post("playerpoints/add/", player.Signed({{"amount", "-5"}}))["success"]);
}

TEST_F(ServiceTest, AHookSurvivesAnyNesting) {
    const json settings = json::parse(std::ifstream(SourcePath("service/settings.json")));
    const std::string hook =
        service.Address() + "hooks/services/" + settings["webhooks"]["review"].get<std::string>();
    const auto post = [&](size_t depth) {
        return RunningService::Fetch(
                   hook, R"({"blocks":)" + std::string(depth, '[') + std::string(depth, ']') + "}")
            .status;
    };
    EXPECT_EQ(post(100'000), 200);
    EXPECT_EQ(post(600'000), 413);
}

TEST_F(ServiceTest, ABigHitBecomesTheLobbysPicture) {
    player.SignIn("Greta", "play-gold");
    const auto post = [this](const std::string& win, const std::string& picture) {
        return player.Post("screen/",
                           player.Signed({{"gameid", "113"}, {"img", picture}, {"totalwin", win}}));
    };
    EXPECT_FALSE(post("5000", "data:image/jpeg;base64,PHNjcmlwdD4=")["success"]) << "no picture";
    EXPECT_FALSE(post("10", Player::Picture())["success"]) << "no big hit";
    EXPECT_FALSE(post("2147483647", Player::Picture())["success"]) << "no game pays that";
    EXPECT_FALSE(post("5000", "data:image/jpeg;base64,/9j/" + std::string(3 << 20, 'A'))["success"])
        << "too large";
    const json kept = post("5000", Player::Picture());
    const json shown = player.Get("site/bighit/");
    EXPECT_EQ(shown["user"], "Greta");
    EXPECT_EQ(shown["imageURL"], kept["url"]);
    EXPECT_TRUE(RunningService::Fetch(shown["imageURL"]).body.starts_with("\xFF\xD8\xFF"));
}

TEST_F(ServiceTest, MisbehavesAsTold) {
    const std::string ping = player.Url("site/connectiontest/");
    const auto succeeds = [&] { return player.Get("site/connectiontest/")["success"] == true; };

    service.AnswerStatus(500, {.path = "site/connectiontest/", .next = 2});
    EXPECT_TRUE(player.Get("site/topscores/")["success"]) << "another endpoint";
    EXPECT_EQ(RunningService::Fetch(ping).status, 500);
    EXPECT_FALSE(succeeds());
    EXPECT_TRUE(succeeds()) << "two requests only";

    service.AnswerNonsense({.every = 2});
    EXPECT_TRUE(succeeds());
    EXPECT_FALSE(succeeds());
    service.Behave();

    service.DropReplies();
    EXPECT_FALSE(RunningService::Fetch(ping).isWhole);
    service.Behave();

    service.BeSlow(150ms);
    const auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(succeeds());
    EXPECT_GE(std::chrono::steady_clock::now() - start, 150ms);
    service.Behave();

    player.SignIn("Greta", "play-gold");
    player.OpenSession(kenoClassic);
    service.RefuseScores("Not today.", 1);
    EXPECT_EQ(player.PlayRound(5, 0)["msg"], "Not today.");
    service.DropReplies({.path = "session/score/", .next = 1}, false);
    EXPECT_TRUE(player.PlayRound(5, 0).is_null());
    EXPECT_TRUE(service.Rounds("Greta").empty());

    service.Change("Greta", {{"balance", 777}, {"level", "s"}});
    EXPECT_EQ(player.OpenSession(kenoClassic)["credits"], "777");
}

TEST_F(ServiceTest, KeepsNoCredentialInTheClear) {
    player.SignIn("Greta", "play-gold");
    player.Get("users/vlogin/", {{"vkey", guid}});
    player.Post("users/join/", {{"email", "ida@example.com"}, {"nickname", "Ida"}, {"pass", "hush-hush"}});
    std::string kept;
    for (const auto& file : std::filesystem::directory_iterator(service.Data())) {
        EXPECT_EQ(file.status().permissions() & ~std::filesystem::perms::owner_all,
                  std::filesystem::perms::none)
            << file;
        kept += BytesOf(file);
    }
    ASSERT_THAT(kept, testing::HasSubstr("ida@example.com"));
    for (const std::string& secret :
         {player.signIn["token"].get<std::string>(), guid, std::string("hush-hush")})
        EXPECT_THAT(kept, testing::Not(testing::HasSubstr(secret)));
}

TEST(ContentHostTest, ServesBundlesInWholeInPartAndSlowly) {
    const TemporaryFolder host;
    const auto folder = host / "bundles";
    std::filesystem::create_directories(folder / "KestravaMobile/v1.50/Android");
    std::string bundle(3'000'000, '\0');
    for (size_t at = 0; at < bundle.size(); ++at) bundle[at] = static_cast<char>(at * 7 >> 3);
    std::ofstream(folder / "KestravaMobile/v1.50/Android/halbrekkeno", std::ios::binary) << bundle;
    std::ofstream(folder.parent_path() / "secret") << "secret";

    // The service's log is on a full disk.
    const int log = dup(STDERR_FILENO), full = open("/dev/full", O_WRONLY | O_CLOEXEC);
    dup2(full, STDERR_FILENO);
    RunningService service(folder);
    dup2(log, STDERR_FILENO);
    close(log);
    close(full);
    const std::string url = service.Address() + "KestravaMobile/v1.50/Android/halbrekkeno";
    EXPECT_TRUE(RunningService::Fetch(url).body == bundle);
    const struct {
        const char* range;
        int status;
        size_t start, length;
    } parts[] = {{"1000000-1000099", 206, 1'000'000, 100},
                 {"2999990-", 206, 2'999'990, 10},
                 {"-100", 206, 2'999'900, 100},
                 {"2999990-4000000", 206, 2'999'990, 10},
                 {"3000000-", 416, 0, 0},
                 {"0-1,5-6", 200, 0, 3'000'000}};
    for (const auto& [range, status, start, length] : parts) {
        const auto part = RunningService::Fetch(url, "", nullptr, range);
        EXPECT_EQ(part.status, status) << range;
        EXPECT_TRUE(part.body == bundle.substr(start, length)) << range;
    }
    httplib::Client client = ClientOf(service);
    const auto head = client.Head("/KestravaMobile/v1.50/Android/halbrekkeno");
    ASSERT_TRUE(head);
    EXPECT_EQ(head->get_header_value("Content-Length"), "3000000");

    service.DropReplies({.path = "/KestravaMobile/", .next = 1});
    const auto broken = RunningService::Fetch(url);
    EXPECT_FALSE(broken.isWhole);
    EXPECT_TRUE(broken.body == bundle.substr(0, bundle.size() / 2));
    service.SendSlowly(15'000'000, {.path = "/KestravaMobile/"});
    const auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(RunningService::Fetch(url).body == bundle);
    EXPECT_GE(std::chrono::steady_clock::now() - start, 190ms);

    const std::string tooLong(300, 'x');
    for (const std::string& path :
         std::vector<std::string>{"nothing", "../secret", "%2e%2e/secret", "KestravaMobile/..%2f../secret",
                                  "pictures/avatars/fox.svg%00.png", tooLong, "pictures/" + tooLong + ".png"})
        EXPECT_EQ(RunningService::Fetch(service.Address() + path).status, 404) << path;

    // Nobody may read this file, not even root.
    std::filesystem::create_symlink("/proc/sys/vm/compact_memory", folder / "closed.zip");
    EXPECT_EQ(RunningService::Fetch(service.Address() + "closed").status, 500);
}

}  // namespace
