// Forms as the service expects them, and replies as it sends them.
#include <gmock/gmock.h>

#include "webclient/records/AccountRecords.h"
#include "webclient/records/GameRecords.h"
#include "webclient/records/LobbyRecords.h"
#include "webclient/records/UserDetailsResponse.h"

using namespace casino;

namespace {

std::string FormOf(const auto& request) {
    Form form;
    request.ToForm(form);
    return engine::FormEncode(form.Fields());
}

TEST(RecordTest, FormsNameTheirFieldsAsTheServiceDoes) {
    EXPECT_EQ(FormOf(LoginRequest{"a@b.c", "x&y"}), "username=a%40b.c&password=x%26y");
    EXPECT_EQ(FormOf(LoginRequest{"a", "", true, true, "7"}), "username=a&password=&fbuid=7");
    EXPECT_EQ(FormOf(RegistrationRequest{"A", "B", "e", "n", "p", 0, false, true, "9"}),
              "firstname=A&lastname=B&email=e&nickname=n&pass=p&appleuid=9");
    EXPECT_EQ(FormOf(SupportRequest{.category = "c", .message = "m"}), "message=m&category=c");
    EXPECT_EQ(FormOf(ScoreUpdateRequest{1, "t", 113, 3'000'000'000, "260131", 3, 4, 5, "h"}),
              "lmid=1&token=t&sessionid=3000000000&day=260131&handid=3&totalbet=4&totalwin=5&encstr=h");
}

TEST(RecordTest, RepliesAreReadLeniently) {
    const auto session = APIResponse::Build<SessionResponse>(
        R"({"sessionid": 3000000000, "credits": "12000", "day": "240315", "screenHand": 99999999999, "dealnum": "x", "more": []})");
    EXPECT_FALSE(session.requestFailed);
    EXPECT_EQ(session.sessionid, 3'000'000'000);
    EXPECT_EQ(session.Credits(), 12'000);
    EXPECT_EQ(session.screenHand, std::numeric_limits<int>::max());
    EXPECT_EQ(session.dealnum, 0);
    EXPECT_FALSE(session.dayscore);
    using namespace std::chrono_literals;
    EXPECT_EQ(session.SessionDay(), 2024y / 3 / 15);
    for (const char* text : {"", "FAIL", "[]", "{\"sessionid\": 5", "null"})
        EXPECT_TRUE(APIResponse::Build<SessionResponse>(text).requestFailed) << text;
}

TEST(RecordTest, NumbersMayComeAsTextsAndOneAndZeroForTrueAndFalse) {
    const auto login =
        APIResponse::Build<LoginResponse>(R"({"success": 1, "lmid": "17", "loginStamp": "2.2e9"})");
    EXPECT_TRUE(login.success);
    EXPECT_EQ(login.lmid, 17);
    EXPECT_EQ(login.loginStamp, 2'200'000'000);
    const auto version = APIResponse::Build<VersionDetailsResponse>(
        R"({"success": "1", "isCurrent": "0", "prompt": "true", "latestVersion": "1.5", "goldgames": ["7", 8, "x"]})");
    EXPECT_TRUE(version.success && version.prompt && !version.isCurrent);
    EXPECT_EQ(version.latestVersion, 1.5f);
    EXPECT_EQ(version.goldgames, (std::vector{7, 8}));
    const auto score = APIResponse::Build<ScoreUpdateResponse>(
        R"({"success": 0, "permitted": true, "bankroll": "", "dayscore": "-5"})");
    EXPECT_TRUE(score.IsRefused() && score.IsValid());
    EXPECT_FALSE(score.bankroll) << "no number, so it says nothing";
    EXPECT_EQ(score.dayscore, -5);
}

TEST(RecordTest, AStoredPlayerReadsBackTheSame) {
    const std::pair<const char*, UserAccessLevel> levels[] = {{"g", UserAccessLevel::Gold},
                                                              {"s", UserAccessLevel::Silver},
                                                              {"b", UserAccessLevel::Basic},
                                                              {"G", UserAccessLevel::Anon},
                                                              {"", UserAccessLevel::Anon}};
    for (const auto& [letter, level] : levels) {
        UserDetailsResponse player;
        player.accountLevel = letter;
        player.formattedName = "Zoë \"Z\"";
        player.forceLogout = 2;
        const auto read = APIResponse::Build<UserDetailsResponse>(RecordText::Write(player));
        EXPECT_EQ(read.LoginType(), level);
        EXPECT_EQ(read.formattedName, player.formattedName);
        EXPECT_FALSE(read.ForceLogout());
    }
}

TEST(RecordTest, NamesComeWithCharacterReferences) {
    const std::pair<const char*, const char*> names[] = {
        {"Tom &amp; Ann", "Tom & Ann"},
        {"&#39;&#x20AC;&eacute;", "'€é"},
        {"Fran&ccedil;ois &yuml;&Omega;&hearts;", "François ÿΩ♥"},
        {"A&B &nonsense; &", "A&B &nonsense; &"},
        {"&#0;&#xD800;", "&#0;&#xD800;"}};
    for (const auto& [sent, shown] : names) EXPECT_EQ(LeaderboardEntry{.name = sent}.Username(), shown);
}

TEST(RecordTest, WhatTheServiceSendsIsCutToSize) {
    std::string name = "x", leaders;
    while (name.size() < 100'000) name += "é";
    for (int count = 0; count < 50'000; ++count) leaders += ",{}";
    const std::string deep = std::string(100'000, '[') + std::string(100'000, ']');
    const auto reply = APIResponse::Build<LeaderboardResponse>(
        R"({"success":true,"deep":)" + deep + R"(,"leaders":[{"name":")" + name + "\"}" + leaders + "]}");
    ASSERT_EQ(reply.LeaderCount(), 1000);
    EXPECT_EQ(reply.leaders[0].name, name.substr(0, 1999) + "...");
}

}  // namespace
