// Sessions and posted rounds against the running service, with all that can go wrong on the way.
#include <gmock/gmock.h>

#include "Device.h"
#include "engine/devices/DeviceClock.h"
#include "webclient/RoundQueue.h"

using namespace casino;
using namespace std::chrono_literals;

namespace {

class RoundTest : public testing::Test {
protected:
    void EnterGame(const std::string& email = "gold@example.com", const std::string& password = "play-gold") {
        ASSERT_TRUE(device.SignIn(email, password));
        device.Open("Game");
        ASSERT_TRUE(device.OpenSession());
    }

    RunningService service;
    Device device{service};
};

using Trouble = void (*)(RunningService&);
class HundredRounds : public RoundTest,
                      public testing::WithParamInterface<std::pair<const char*, Trouble>> {};

TEST_P(HundredRounds, EachCountsOnceAndTheGameGoesOn) {
    EnterGame();
    GetParam().second(service);
    int won = 0;
    for (int round = 1; round <= 100; ++round) {
        won += round;
        ASSERT_TRUE(device.PlayRound(round)) << round;
    }
    // What was not answered in time is made up for, at the latest with the next round.
    service.Behave();
    ASSERT_TRUE(device.PlayRound(0));

    const auto rounds = service.Rounds("Greta");
    EXPECT_EQ(rounds.size(), 101u);
    EXPECT_EQ(rounds.back()["deal"], 101) << "no number is left out";
    EXPECT_EQ(service.Account("Greta")["balance"], 10'000 + won);
    EXPECT_EQ(device.game.credits, 10'000 + won);
    EXPECT_EQ(APIInterface::GetDailyScore(), won);
    EXPECT_TRUE(device.alerts.texts.empty()) << device.alerts.texts.front();
}

const WhichRequests everyTenth{.path = "session/score/", .every = 10};
const std::pair<const char*, Trouble> troubles[] = {
    {"AllIsWell", [](RunningService&) {}},
    {"RepliesDropped", [](RunningService& service) { service.DropReplies(everyTenth); }},
    {"RequestsDropped", [](RunningService& service) { service.DropReplies(everyTenth, false); }},
    {"RepliesLate", [](RunningService& service) { service.BeSlow(8s, everyTenth); }},
    {"RepliesGarbled", [](RunningService& service) { service.AnswerNonsense(everyTenth); }},
};
INSTANTIATE_TEST_SUITE_P(, HundredRounds, testing::ValuesIn(troubles),
                         [](const auto& info) { return info.param.first; });

TEST_F(RoundTest, EveryRoundOfAContinuedSessionCountsOnce) {
    service.Change("Greta", {{"onesession", 1}});
    EnterGame();
    EXPECT_TRUE(device.PlayRound(1));
    int won = 1;
    for (const bool isCarriedOut : {false, true}) {
        // Back at the table while a round waits, once also in another run.
        service.DropReplies({.path = "session/score/"}, isCarriedOut);
        EXPECT_TRUE(device.PlayRound(won += 10));
        if (isCarriedOut) device.Restart();
        EnterGame();
        EXPECT_EQ(device.game.credits, service.Account("Greta")["balance"]) << "the win counts once";
        service.Behave();
        EXPECT_TRUE(device.PlayRound(won += 100));
        EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    }
    // A late answer to the session request knows nothing of the round that has begun since.
    service.BeSlow(1s, {.path = "session/"});
    GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
    RoundBook::Stake(0);
    device.Run(2);
    RoundBook::Finish(1000);
    EXPECT_TRUE(device.PlayRound(2000));
    // Nor of a round from an earlier run that is booked before the answer comes.
    service.DropReplies({.path = "session/score/"}, false);
    EXPECT_TRUE(device.PlayRound(3000));
    device.Restart();
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    device.Open("Game");
    service.BeSlow(3s, {.path = "session/"});
    GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
    device.Run(0.5);
    service.Behave();
    RoundQueue::PostNext();
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    EXPECT_FALSE(APIInterface::IsSessionValid());
    EXPECT_TRUE(device.Until(APIInterface::IsSessionValid));
    EXPECT_TRUE(device.PlayRound(4000));

    std::vector<std::pair<int, int>> dealsAndWins;
    for (const auto& round : service.Rounds("Greta")) dealsAndWins.emplace_back(round["deal"], round["win"]);
    EXPECT_THAT(dealsAndWins,
                testing::UnorderedElementsAre(std::pair(1, 1), std::pair(2, 11), std::pair(3, 111),
                                              std::pair(4, 121), std::pair(5, 221), std::pair(6, 1000),
                                              std::pair(7, 2000), std::pair(8, 3000), std::pair(9, 4000)));
}

TEST_F(RoundTest, ARoundThatIsNotPermittedIsKeptAndHoldsUpNoOther) {
    EnterGame();
    service.AnswerInstead(R"({"success": true, "permitted": 0, "message": "Not now."})",
                          {.path = "session/score/", .next = 20}, false);
    engine::Bitmap screen(64, 36);
    service.AnswerInstead(R"({"success": false})", {.path = "screen/", .next = 10}, false);
    APIInterface::PostBigHitScreenshot(Persistence::EncodeTextureAsBase64(engine::ThePictures().Add(screen)),
                                       113, true, 5000, false);
    EXPECT_TRUE(device.PlayRound(50));
    EXPECT_TRUE(device.alerts.texts.empty()) << "perhaps the sign-in had expired";
    EXPECT_TRUE(device.PlayRound(60));
    EXPECT_THAT(device.alerts.texts, testing::ElementsAre("Not now."));
    EXPECT_EQ(device.loader.timesInLobby, 1);

    const double start = engine::TheWorld().Now();
    int signIns = 0;
    for (std::string token; service.Rounds("Greta").size() < 2; device.Run(5)) {
        signIns += std::exchange(token, Persistence::Login().token) != Persistence::Login().token;
        ASSERT_LT(engine::TheWorld().Now(), start + 3600);
        ASSERT_TRUE(!Persistence::BigHitValidation() || engine::TheWorld().Now() > start + 1000)
            << "each refusal makes the next pause longer";
    }
    EXPECT_GT(engine::TheWorld().Now(), start + 1000);
    EXPECT_LT(signIns, 12) << "by password";
    EXPECT_TRUE(device.Until([] { return Persistence::BigHitValidation() != nullptr; }, 3600));
}

TEST_F(RoundTest, ARoundThatNeverGetsAnAnswerLetsTheNextOnePass) {
    EnterGame();
    // The queue tries so often before another round has its turn.
    service.AnswerStatus(500, {.path = "session/score/", .next = 100});
    EXPECT_TRUE(device.PlayRound(10));
    EXPECT_TRUE(device.PlayRound(20));
    ASSERT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }, 3600));
    EXPECT_EQ(service.Rounds("Greta").front()["deal"], 2);
}

TEST_F(RoundTest, AWinThatWaitsToBeBookedStaysInTheCredits) {
    EnterGame();
    service.DropReplies({.path = "session/score/", .next = 1}, false);
    EXPECT_TRUE(device.PlayRound(50));
    // Now the first round is booked, and the second one waits.
    service.DropReplies({.path = "session/score/", .every = 2, .next = 1}, false);
    EXPECT_TRUE(device.PlayRound(60));
    EXPECT_EQ(service.Account("Greta")["balance"], 10'050);
    EXPECT_EQ(device.game.credits, 10'110);
}

TEST_F(RoundTest, ASignInMayExpireAgainBeforeTheRoundIsBooked) {
    EnterGame();
    const std::string token = Persistence::Login().token;
    service.SignOut("Greta");
    EXPECT_TRUE(device.PlayRound(1));
    service.DropReplies({.path = "session/score/"}, false);
    EXPECT_TRUE(device.Until([&] { return Persistence::Login().token != token; }));
    device.Run(1);
    service.Behave();
    service.SignOut("Greta");
    EXPECT_TRUE(device.PlayRound(2));
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
    EXPECT_EQ(service.Account("Greta")["balance"], 10'003);
}

TEST_F(RoundTest, ARefusalMayOnlyMeanThatTheSignInHasExpired) {
    EnterGame();
    service.SignOut("Greta");
    service.RefuseScores("Who are you?", 1);
    EXPECT_TRUE(device.PlayRound(50));
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
    EXPECT_EQ(service.Account("Greta")["balance"], 10'050);
}

TEST_F(RoundTest, ARefusalForGoodOpensOneSessionAndTakesNothingElse) {
    EnterGame();
    const int64_t session = Persistence::Session().sessionid;
    service.RefuseScores("No.", 3);
    service.BeSlow(1s, {.path = "users/user_id/"});
    EXPECT_TRUE(device.PlayRound(50));
    device.Run(0.3);
    const int64_t next = Persistence::Session().sessionid;
    EXPECT_NE(next, session) << "another round may begin before the refusal counts";
    RoundBook::Stake(0);
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    device.Run(1);
    EXPECT_EQ(Persistence::Session().sessionid, next) << "the service may have closed it for a newer one";
    EXPECT_TRUE(device.PlayRound(60));
    EXPECT_EQ(device.game.credits, 10'060) << "without the round that was refused for good";
    EXPECT_TRUE(engine::log::Contains("is given up: bet "));
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));

    // The next session opens while the service may have booked the round already.
    service.DropReplies({.path = "session/score/", .next = 1}, false);
    service.RefuseScores("No.", 2);
    RoundBook::Stake(0);
    device.game.wonSoFar = 50;
    device.Open("Game");
    ASSERT_TRUE(device.OpenSession());
    EXPECT_EQ(Persistence::Rounds().size(), 1u);
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    EXPECT_EQ(device.game.credits, 10'060);
}

TEST_F(RoundTest, TheDailyScoreFollowsAChangeOfAddress) {
    EnterGame();
    EXPECT_TRUE(device.PlayRound(50));
    const int score = APIInterface::GetDailyScore();
    EXPECT_GT(score, 0);
    UserAPI::UpdateUserEmail("greta@example.com");
    device.Run(1);
    EXPECT_EQ(APIInterface::GetLoginCredentials().username, "greta@example.com");
    EXPECT_EQ(APIInterface::GetDailyScore(), score);
}

TEST_F(RoundTest, ARenewedSignInMayBearTheSameToken) {
    EnterGame();
    service.AnswerInstead(RecordText::Write(Persistence::Login()), {.path = "users/login/"}, false);
    service.AnswerInstead(R"({"permitted": 0, "message": "Not now."})", {.path = "session/score/"}, false);
    EXPECT_TRUE(device.PlayRound(50));
    device.Run(1);
    EXPECT_TRUE(device.PlayRound(60));
    EXPECT_THAT(device.alerts.texts, testing::ElementsAre("Not now."));
}

TEST_F(RoundTest, OthersAreBookedPastARoundThatIsNotPermitted) {
    EnterGame();
    service.AnswerInstead(R"({"success": true, "permitted": 0})", {.path = "session/score/", .next = 1},
                          false);
    EXPECT_TRUE(device.PlayRound(50));
    EXPECT_TRUE(device.PlayRound(60));
    EXPECT_EQ(service.Rounds("Greta").size(), 1u);
    EXPECT_EQ(device.game.credits, 10'110) << "both are in the balance";
    GameAPI::ClearSession();
    ASSERT_TRUE(device.OpenSession());
    EXPECT_EQ(device.game.credits, 10'110) << "of the next session too";
    EXPECT_TRUE(device.Until([] { return Persistence::Rounds().empty(); }));
    EXPECT_EQ(service.Account("Greta")["balance"], 10'110);
}

TEST_F(RoundTest, OnlyTheirRecordSignsOutWhoHasNoPasswordHere) {
    EnterGame();
    Persistence::SetLoginCredentials({.username = "gold@example.com", .isFacebook = true, .socialId = "7"});
    service.AnswerInstead(R"({"sessionid": 0})", {.path = "session/", .next = 1}, false);
    GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
    device.Run(1);
    service.AnswerInstead(R"({"permitted": 0, "message": "Not now."})", {.path = "session/score/", .next = 1},
                          false);
    EXPECT_TRUE(device.PlayRound(50));
    device.Run(1);
    EXPECT_THAT(device.alerts.texts, testing::ElementsAre("Not now."));
    EXPECT_EQ(device.loader.timesInLobby, 1);
    EXPECT_TRUE(APIInterface::UserValid());

    service.SignOut("Greta");
    UserAPI::PostUserDetailsRequest();
    EXPECT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }));
}

TEST_F(RoundTest, ANewDayBeginsBetweenTwoRounds) {
    EnterGame();
    const auto sessionAfterList = [&] {
        GameAPI::RequestLeaderboard(113);
        device.Run(1);
        return Persistence::Session().sessionid;
    };
    const int64_t session = sessionAfterList();
    EXPECT_EQ(sessionAfterList(), session);
    service.AnswerInstead(R"({"success": true, "leaders": [], "thedate": "tomorrow"})",
                          {.path = "leaderboard/"});
    RoundBook::Stake(0);
    EXPECT_EQ(sessionAfterList(), session);
    RoundBook::Finish(5);
    device.Run(1);
    const int64_t next = Persistence::Session().sessionid;
    EXPECT_NE(next, session);
    EXPECT_EQ(sessionAfterList(), next);
    EXPECT_EQ(service.Rounds("Greta").back()["session"], session);

    // Also for whoever sits at the table without dealing.
    service.Behave();
    engine::DeviceClock::Pass(std::chrono::hours(1));
    device.Run(7);
    EXPECT_NE(Persistence::Session().sessionid, next);

    // Midnight may pass between the request for a session and its answer.
    service.BeSlow(2s, {.path = "session/", .next = 1});
    GameAPI::PostSessionRequest(113);
    service.AnswerInstead(R"({"success": true, "leaders": [], "thedate": "the day after"})",
                          {.path = "leaderboard/"});
    sessionAfterList();
    device.Run(2);
    const int64_t yesterdays = Persistence::Session().sessionid;
    EXPECT_NE(sessionAfterList(), yesterdays);
}

TEST_F(RoundTest, AGameThatTheServiceDoesNotKnowIsToldOnce) {
    EnterGame();
    for (int request = 0; request < 4; ++request) {
        GameAPI::PostSessionRequest(999);
        device.Run(1);
    }
    EXPECT_EQ(std::ranges::count_if(engine::log::Lines(),
                                    [](const auto& line) {
                                        return line.text.find("no session for game 999") != line.text.npos;
                                    }),
              1);
}

TEST_F(RoundTest, EveryAnswerLetsTheGameGoOn) {
    const struct {
        const char* what;
        const char* reply;
        std::string alert;
        bool isOffline = false;
        int credits = 10'000;
    } cases[] = {
        {"accepted", R"({"permitted": 1, "bankroll": 5000})", "", false, 5000},
        {"with a word for the player",
         R"({"permitted": 1, "message": "Score updated successfully", "bankroll": 7})",
         "Score updated successfully", false, 7},
        {"refused", R"({"success": false, "msg": "No."})", "No."},
        {"score not stored", R"({"success": true, "message": "not permitted"})",
         "Updating daily score failed. Activating offline credits.", true, 10'010},
    };
    EnterGame();
    for (const auto& one : cases) {
        SCOPED_TRACE(one.what);
        GameAPI::ClearSession();
        ASSERT_TRUE(device.OpenSession());
        device.alerts.texts.clear();

        service.AnswerInstead(one.reply, {.path = "session/score/"}, false);
        device.game.credits += 10;  // the table has paid the win
        EXPECT_TRUE(device.PlayRound(10));
        device.Run(0.3);  // the refusal counts only if the sign-in does
        EXPECT_EQ(device.alerts.texts,
                  one.alert.empty() ? std::vector<std::string>() : std::vector{one.alert});
        EXPECT_EQ(device.game.isOffline, one.isOffline);
        EXPECT_EQ(device.game.credits, one.credits);
        device.Run(2);
        service.Behave();
    }
}

TEST_F(RoundTest, TheSessionLastsAsLongAsTheGame) {
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    device.Open("Game");
    ASSERT_TRUE(device.OpenSession());
    device.Open("Overlay", engine::SceneMode::Add);
    EXPECT_TRUE(device.PlayRound(5));
    EXPECT_EQ(service.Rounds("Greta").back()["deal"], 1);

    // The answers to what was asked in one game do not reach the next.
    service.BeSlow(2s);
    RoundBook::Stake(0);
    RoundBook::Finish(6);
    GameAPI::PostSessionRequest(APIInterface::GetActiveGameId());
    device.Open("Game");
    const int finished = device.game.roundsFinished;
    device.Run(5);
    EXPECT_FALSE(APIInterface::IsSessionValid());
    EXPECT_EQ(device.game.roundsFinished, finished);
    EXPECT_EQ(service.Rounds("Greta").back()["win"], 6);
    EXPECT_TRUE(device.OpenSession());
}

TEST_F(RoundTest, ARoundWithoutAnAnswerOutlivesTheRunAndTheSignOut) {
    const auto bookedRounds = [this](size_t count) {
        return device.Until([&] { return service.Rounds("Greta").size() == count; });
    };
    EnterGame();
    service.DropReplies({.path = "session/score/"}, false);
    EXPECT_TRUE(device.PlayRound(50));
    service.Behave();
    device.Restart();
    EXPECT_TRUE(bookedRounds(1));

    EnterGame();
    service.DropReplies({.path = "session/score/"}, false);
    EXPECT_TRUE(device.PlayRound(7));
    RoundBook::Stake(0);  // a round that the sign-out ends
    device.game.wonSoFar = 40;
    UserAPI::LogOut();
    service.Behave();
    service.BeSlow(1s, {.path = "session/score/", .next = 1});
    EnterGame("silver@example.com", "play-silver");
    device.Run(2);
    EXPECT_EQ(device.game.credits, 10'000) << "the answer is about another's balance";
    EXPECT_TRUE(device.PlayRound(100));
    EXPECT_EQ(device.game.credits, 10'100);
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    EXPECT_TRUE(bookedRounds(3));
    EXPECT_EQ(service.Account("Greta")["balance"], 10'097);
}

TEST_F(RoundTest, APhotographedBigHitIsUploadedWhenTheServiceIsBack) {
    EnterGame();
    // Large enough to need more time on a slow line than an ordinary request does.
    engine::Bitmap screen(320, 180);
    for (int y = 0; y < screen.Height(); ++y)
        for (int x = 0; x < screen.Width(); ++x)
            screen.Row(y)[x] = 0xff000000u | static_cast<uint32_t>(x * y * 977);
    service.DropReplies({.path = "screen/", .next = 2}, false);
    service.BeSlow(std::chrono::seconds(8), {.path = "screen/"});
    const std::string picture = Persistence::EncodeTextureAsBase64(engine::ThePictures().Add(screen));
    APIInterface::PostBigHitScreenshot(picture, 113, true, 5000, false);
    EXPECT_FALSE(Persistence::UserBigHit().empty());
    ASSERT_TRUE(device.SignIn("silver@example.com", "play-silver"));
    EXPECT_TRUE(Persistence::UserBigHit().empty()) << "it is Greta's";
    ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
    ASSERT_TRUE(device.Until([] { return Persistence::BigHitValidation() != nullptr; }));
    EXPECT_TRUE(Persistence::UserBigHit().empty());

    // One that gets lost while an earlier one is on its way is kept for the next try.
    service.Behave();
    service.BeSlow(1s, {.path = "screen/", .next = 1});
    APIInterface::PostBigHitScreenshot(picture, 113, true, 5000, false);
    device.Frame();
    service.DropReplies({.path = "screen/", .next = 1}, false);
    APIInterface::PostBigHitScreenshot(picture, 113, true, 6000, false);
    device.Run(2);
    EXPECT_THAT(Persistence::UserBigHit(), testing::HasSubstr("|6000|"));
}

}  // namespace
