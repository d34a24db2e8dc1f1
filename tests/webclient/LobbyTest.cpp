// What the lobby shows, and what the operator sets.
#include <gmock/gmock.h>

#include "Device.h"
#include "webclient/MotherAPI.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"

using namespace casino;

namespace {

class LobbyTest : public testing::Test {
protected:
    RunningService service;
    Device device{service};
};

TEST_F(LobbyTest, TheNewsArriveAndOutliveAFailedReply) {
    const auto isAllThere = [] {
        return !APIInterface::RetrieveTopScores().empty() && APIInterface::GetBigHit() &&
               Persistence::Heroes() && APIInterface::GetContestResponse().success &&
               APIInterface::GetLeaderboard().LeaderCount() > 0;
    };
    const auto ask = [] {
        MotherAPI::RequestTopScores();
        MotherAPI::RequestBigHit();
        MotherAPI::RequestHeroes();
        MotherAPI::RequestContests();
        GameAPI::RequestLeaderboard(113);
    };
    int pictures = 0;
    APIInterface::onContestImageDownloaded.Add(&*APIInterface::instance, [&](const ContestData& contest) {
        pictures += contest.contestImage ? 1 : 0;
    });
    ask();
    ASSERT_TRUE(device.Until(isAllThere));
    EXPECT_FALSE(APIInterface::RetrieveTopScores().front().GameName().empty());
    EXPECT_TRUE(device.Until([&] { return pictures == 4; }));
    service.AnswerNonsense();
    ask();
    device.Run(3);
    EXPECT_TRUE(isAllThere());
}

TEST_F(LobbyTest, AContestMayComeInAListAndSpeakInBrackets) {
    service.AnswerInstead(
        R"({"success": true, "daily": [{"blurb": "Win [twice]"}, {}], "weekly": {"blurb": "W"}, "monthly": []})",
        {.path = "contests/"});
    MotherAPI::RequestContests();
    ASSERT_TRUE(device.Until([] { return APIInterface::GetContestResponse().success; }));
    const ContestResponse& contests = APIInterface::GetContestResponse();
    EXPECT_EQ(contests.daily->blurb, "Win [twice]");
    EXPECT_EQ(contests.weekly->contestType, ContestData::Contest::Weekly);
    EXPECT_FALSE(contests.monthly || contests.kenoweekly);
}

TEST_F(LobbyTest, AnOutdatedAppIsToldAndGamesChangeTheirAvailability) {
    ASSERT_TRUE(device.Until([] { return Persistence::VersionDetails() != nullptr; }))
        << "asked for by itself";
    std::vector<int> hidden, gold;
    APIInterface::onGameAvailability.Add(&*APIInterface::instance,
                                         [&](const auto& first, const auto& second) {
                                             hidden = first;
                                             gold = second;
                                         });
    service.AnswerInstead(
        R"({"success": true, "isCurrent": false, "isCritical": true, "prompt": true, "latestVersion": 1.75,
            "upgradeStr": "It is worth it.", "hidden": "12|x|7", "goldgames": [99, 100]})",
        {.path = "version/"});
    MotherAPI::RequestVersionDetails();
    ASSERT_TRUE(device.Until([&] { return !gold.empty(); }));
    const std::string text =
        fmt::format("Update required: You are using v{}. You need to update to v1.75. It is worth it.",
                    App::CurrentAppVersion());
    EXPECT_EQ(device.alerts.texts, std::vector{text});
    EXPECT_EQ(hidden, (std::vector{12, 0, 7}));
    EXPECT_EQ(gold, (std::vector{99, 100}));

    device.alerts.texts.clear();
    APIInterface::CheckCriticalVersion();
    EXPECT_EQ(device.alerts.texts, std::vector{text});
    VersionDetailsResponse older = *Persistence::VersionDetails();
    older.installedAppVersion = 1.4f;
    Persistence::SetVersionDetails(&older);
    APIInterface::CheckCriticalVersion();
    EXPECT_EQ(device.alerts.texts.size(), 1u) << "the app has been updated since";
    EXPECT_FALSE(Persistence::VersionDetails());
}

TEST_F(LobbyTest, WhatIsLostIsAskedForAndSentAgain) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    device.Run(2);
    int versions = 0, settings = 0;
    MotherAPI::onGameAvailability.Add(&*APIInterface::instance,
                                      [&](const auto&, const auto&) { ++versions; });
    MotherAPI::onSettings.Add(&*APIInterface::instance, [&](const SettingsResponse&) { ++settings; });
    for (const char* lost : {"version/", "settings/", "users/privacy_update/"})
        service.DropReplies({.path = lost, .next = 1}, false);
    MotherAPI::RequestVersionDetails();
    MotherAPI::RequestSettings();
    EXPECT_TRUE(device.Until([&] { return versions == 1 && settings == 1; }, 10));
    MotherAPI::PostPrivacyOptionUpdate(false);
    EXPECT_TRUE(device.Until([&] { return service.Account("Greta")["donotsell"] == 1; }, 10));
    // Whoever changes their mind before the answer comes has the last word.
    for (const bool choice : {false, true}) MotherAPI::PostPrivacyOptionUpdate(choice);
    EXPECT_TRUE(device.Until([&] { return service.Account("Greta")["donotsell"] == 0; }, 10));
    // A choice that the service refuses to book is not given up.
    service.AnswerInstead(R"({"success": false})", {.path = "users/privacy_update/", .next = 1}, false);
    MotherAPI::PostPrivacyOptionUpdate(false);
    EXPECT_TRUE(device.Until([&] { return service.Account("Greta")["donotsell"] == 1; }));
}

TEST_F(LobbyTest, APrivacyChoiceIsKeptUntilItsOwnAnswerComes) {
    const std::string path = "users/privacy_update/";
    ASSERT_TRUE(device.SignIn("silver@example.com", "play-silver"));
    service.DropReplies({.path = path, .next = 1}, false);
    MotherAPI::PostPrivacyOptionUpdate(false);
    device.Run(0.5);
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    service.BeSlow(std::chrono::seconds(3), {.path = path, .next = 1});
    MotherAPI::PostPrivacyOptionUpdate(false);
    ASSERT_TRUE(device.SignIn("silver@example.com", "play-silver"));
    EXPECT_TRUE(device.Until([&] { return service.Account("Silas")["donotsell"] == 1; }));
}

TEST_F(LobbyTest, SettingsApplyOnlyWhenTheyAreWhole) {
    service.AnswerInstead(R"({"chat": "wss://chat.example/", "playerPointsUpdate": 9})",
                          {.path = "settings/", .next = 1});
    MotherAPI::RequestSettings();
    ASSERT_TRUE(device.Until([] { return Persistence::ForThisRun().playerPointsUpdateCount == 9; }));
    service.AnswerInstead(R"({"playerPointsUpdate": 2})", {.path = "settings/"});
    MotherAPI::RequestSettings();
    device.Run(2);
    EXPECT_EQ(Persistence::ForThisRun().playerPointsUpdateCount, 9);
    EXPECT_EQ(MotherAPI::ChatAddress(), "wss://chat.example/");
}

}  // namespace
