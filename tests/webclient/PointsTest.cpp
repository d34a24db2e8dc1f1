// Players'-club points against the running service: whatever happens to a post, each point counts once.
#include <gmock/gmock.h>

#include "Device.h"
#include "engine/store/Preferences.h"
#include "service/Player.h"
#include "support/PowerCut.h"
#include "webclient/Persistence.h"
#include "webclient/PlayerPointsAPI.h"
#include "webclient/club/Redemptions.h"
#include "webclient/network/Connection.h"

using namespace casino;

namespace {

class PointsTest : public testing::Test {
protected:
    PointsTest() {
        before = service.Account("Greta")["points"];
        SignIn();
    }
    void SignIn() {
        ASSERT_TRUE(device.SignIn("gold@example.com", "play-gold"));
        ASSERT_TRUE(Settle());
        ASSERT_TRUE(device.Until(Connection::IsConnected));
    }
    bool Settle() {
        return device.Until([] { return !PlayerPointsAPI::IsUpdatingServer(); });
    }
    int Earned() { return service.Account("Greta")["points"].get<int>() - before; }

    RunningService service;
    Device device{service};
    int before = 0;
};

TEST_F(PointsTest, EachPointCountsOnceWhateverBecomesOfThePost) {
    const WhichRequests next{.path = "playerpoints/add/", .next = 1};
    const std::function<void()> troubles[] = {
        [] {},
        [&] { service.DropReplies(next); },
        [&] { service.DropReplies(next, false); },
        [&] { service.HangUp(next); },
        [&] { service.AnswerNonsense(next); },
        [&] { service.AnswerInstead(R"({"success": false})", next, false); },
    };
    int earned = 0;
    for (size_t which = 0; which < std::size(troubles); ++which)
        for (const bool signsOut : {false, true}) {
            SCOPED_TRACE(fmt::format("trouble {}, signs out {}", which, signsOut));
            troubles[which]();
            PlayerPointsAPI::AddToPlayerPointsIfAllowed(3);
            earned += 3;
            EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), before + earned);
            EXPECT_TRUE(PlayerPointsAPI::PostStats());
            if (signsOut) {
                UserAPI::LogOut();
                EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), 0);
                EXPECT_TRUE(Settle());
                SignIn();
            } else {
                EXPECT_TRUE(Settle());
                PlayerPointsAPI::AddToPointsSinceLastPost(1);
                ++earned;
                EXPECT_TRUE(PlayerPointsAPI::PostStats());
                EXPECT_TRUE(Settle());
            }
            EXPECT_EQ(Earned(), earned);
            EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), before + earned);
            service.Behave();
        }
}

TEST_F(PointsTest, AnUnansweredPostCountsOnceWhateverChangesMeanwhile) {
    service.Change("Greta", {{"points", before + 100'000}});
    Player other(service);
    other.SignIn("gold@example.com", "play-gold");
    int expected = before + 100'000;
    for (const bool isBooked : {true, false})
        for (const bool isRedeemed : {false, true}) {
            SCOPED_TRACE(fmt::format("booked {}, redeemed {}", isBooked, isRedeemed));
            service.DropReplies({.path = "playerpoints/add/", .next = 1}, isBooked);
            PlayerPointsAPI::AddToPointsSinceLastPost(3);
            EXPECT_TRUE(PlayerPointsAPI::PostStats());
            EXPECT_TRUE(Settle());
            const int balance = service.Account("Greta")["points"];
            if (isRedeemed)
                other.Get("playerpoints/redeem/", other.Signed({{"productID", "1"}}));
            else
                other.Post("playerpoints/add/", other.Signed({{"amount", "12"}}));
            const int moved = service.Account("Greta")["points"].get<int>() - balance;
            EXPECT_NE(moved, 0);
            // The post's number follows the member to a new address.
            const std::string address = fmt::format("greta{}@example.com", expected);
            UserAPI::UpdateUserEmail(address);
            ASSERT_TRUE(
                device.Until([&] { return APIInterface::GetLoginCredentials().username == address; }));
            PlayerPointsAPI::PostPlayerPointsUpdate();
            EXPECT_TRUE(Settle());
            expected += 3 + moved;
            EXPECT_EQ(service.Account("Greta")["points"], expected);
            EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), expected);
        }
}

// The operator's own service may ignore the number of a post. Then the balance tells whether the post was
// booked, even after a reward has changed it.
TEST_F(PointsTest, AnUnansweredPostCountsOnceWhereTheServiceKnowsNoNumbers) {
    int expected = before;
    for (const bool isBooked : {true, false})
        for (const int reward : {0, -5, 5}) {
            SCOPED_TRACE(fmt::format("booked {}, reward {}", isBooked, reward));
            service.DropReplies({.path = "playerpoints/add/", .next = 1}, isBooked);
            PlayerPointsAPI::AddToPointsSinceLastPost(3);
            EXPECT_TRUE(PlayerPointsAPI::PostStats());
            EXPECT_TRUE(Settle());
            const int balance = service.Account("Greta")["points"].get<int>() + reward;
            service.Change("Greta", {{"points", balance}});
            PlayerPointsAPI::AddToServerPoints(reward);

            service.AnswerInstead(
                nlohmann::json{{"success", true}, {"balance", balance}, {"max", 1'000'000}}.dump(),
                {.path = "playerpoints/add/", .next = 1});
            PlayerPointsAPI::PostPlayerPointsUpdate();
            EXPECT_TRUE(Settle());
            expected += 3 + reward;
            EXPECT_EQ(service.Account("Greta")["points"], expected);
            EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), expected);
        }
}

TEST_F(PointsTest, ALateAnswerDoesNotBringBackTheFormerBalance) {
    const WhichRequests next{.path = "playerpoints/add/", .next = 1};
    int expected = before;
    for (const bool isEarlierPostLost : {false, true})
        for (const int earned : {0, 3})
            for (const bool signsInAgain : {false, true}) {
                SCOPED_TRACE(fmt::format("earlier post lost {}, earned {}, signs in again {}",
                                         isEarlierPostLost, earned, signsInAgain));
                PlayerPointsAPI::PostPlayerPointsUpdate();
                EXPECT_TRUE(Settle());
                if (isEarlierPostLost) {
                    service.DropReplies(next);
                    PlayerPointsAPI::AddToPointsSinceLastPost(1);
                    PlayerPointsAPI::PostPlayerPointsUpdate();
                    EXPECT_TRUE(Settle());
                    ++expected;
                }
                service.BeSlow(std::chrono::seconds(2), next);
                PlayerPointsAPI::AddToPointsSinceLastPost(earned);
                PlayerPointsAPI::PostPlayerPointsUpdate();
                device.Run(1);
                service.Change("Greta", {{"points", service.Account("Greta")["points"].get<int>() + 100}});
                PlayerPointsAPI::AddToServerPoints(100);
                if (signsInAgain) {
                    UserAPI::LogOut();
                    SignIn();
                }
                EXPECT_TRUE(Settle());
                expected += earned + 100;
                EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), expected);
                EXPECT_EQ(service.Account("Greta")["points"], expected);
            }
}

// The next balance could mislead the app: here, the reward has been spent on another device.
TEST_F(PointsTest, AnAnsweredPostIsNeverPostedAgainWhereTheServiceKnowsNoNumbers) {
    service.AnswerInstead(
        nlohmann::json{{"success", true}, {"balance", before + 3}, {"max", 1'000'000}}.dump(),
        {.path = "playerpoints/add/", .next = 2});
    PlayerPointsAPI::AddToPointsSinceLastPost(3);
    EXPECT_TRUE(PlayerPointsAPI::PostStats());
    PlayerPointsAPI::AddToServerPoints(100);
    EXPECT_TRUE(Settle());
    EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), before + 3);
    EXPECT_EQ(Earned(), 3);
}

TEST_F(PointsTest, EachPointCountsOnceWheneverTheAppDies) {
    int earned = 0;
    for (const int frames : {0, 1, 2, 5, 40}) {
        SCOPED_TRACE(frames);
        PlayerPointsAPI::AddToPointsSinceLastPost(30);
        earned += 30;
        engine::ThePreferences().Save();
        EXPECT_TRUE(PlayerPointsAPI::PostStats());
        for (int frame = 0; frame < frames; ++frame) device.Frame();
        device.Kill();
        ASSERT_TRUE(device.Until(APIInterface::UserValid));
        device.Run(1);
        ASSERT_TRUE(Settle());
        PlayerPointsAPI::PostStats();
        ASSERT_TRUE(Settle());
        EXPECT_EQ(Earned(), earned);
        EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), before + earned);
    }
}

// Without the number, the next run would post the same points again.
TEST_F(PointsTest, ThePostsNumberIsOnTheDiskBeforeThePostLeaves) {
    PlayerPointsAPI::AddToPointsSinceLastPost(30);
    engine::ThePreferences().Flush();
    PowerCut cut(device.home / "data");
    EXPECT_TRUE(PlayerPointsAPI::PostStats());
    const engine::Preferences left(cut.Strike() / "preferences.db");
    const std::string user = "gold@example.com";
    EXPECT_EQ(left.GetInt(user + "PlayerPointsPosted"), 30);
    EXPECT_EQ(left.GetText(user + "PlayerPointsPostNumber"),
              engine::ThePreferences().GetText(user + "PlayerPointsPostNumber"));
    EXPECT_TRUE(Settle());
}

TEST_F(PointsTest, AChangeOfAddressLosesNothingThatWaits) {
    const std::string hit = "113|w|5000|no picture|False";
    const WhichRequests nextPost{.path = "playerpoints/add/", .next = 1};
    int changes = 0;
    for (const bool isPostLate : {false, true})
        for (const bool isChangeLost : {false, true}) {
            SCOPED_TRACE(fmt::format("post {}, change {}", isPostLate ? "late" : "lost",
                                     isChangeLost ? "lost" : "answered"));
            if (isPostLate)
                service.BeSlow(std::chrono::seconds(2), nextPost);
            else
                service.DropReplies(nextPost);
            PlayerPointsAPI::AddToPointsSinceLastPost(3);
            EXPECT_TRUE(PlayerPointsAPI::PostStats());
            PlayerPointsAPI::AddToPointsSinceLastPost(2);
            Persistence::SetUserBigHit(hit);

            if (isChangeLost) service.DropReplies({.path = "users/email/", .next = 1});
            const std::string address = fmt::format("greta{}@example.com", ++changes);
            UserAPI::UpdateUserEmail(address);
            device.Run(3);
            device.Restart();
            ASSERT_TRUE(device.Until(APIInterface::UserValid));
            device.Run(1);
            ASSERT_TRUE(Settle());
            EXPECT_EQ(APIInterface::GetLoginCredentials().username, address);
            EXPECT_EQ(Earned(), 5 * changes);
            EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), before + 5 * changes);
            EXPECT_EQ(Persistence::UserBigHit(), hit);
        }
}

TEST_F(PointsTest, WhoeverTakesOverAnAddressAndItsFormerOwnerKeepTheirOwnPoints) {
    const auto earnAndLeave = [](int points) {
        PlayerPointsAPI::AddToPointsSinceLastPost(points);
        UserAPI::LogOut();
    };
    earnAndLeave(5);
    const int silas = service.Account("Silas")["points"];
    service.Change("Greta", {{"email", "greta@example.com"}});
    service.Change("Silas", {{"email", "gold@example.com"}});
    for (const int points : {3, 4, 0}) {
        ASSERT_TRUE(device.SignIn("gold@example.com", "play-silver"));
        ASSERT_TRUE(Settle());
        earnAndLeave(points);
    }
    EXPECT_EQ(service.Account("Silas")["points"], silas + 7);
    ASSERT_TRUE(device.SignIn("greta@example.com", "play-gold"));
    ASSERT_TRUE(Settle());
    EXPECT_EQ(Earned(), 5);
}

TEST_F(PointsTest, WhoFollowsAMemberWithoutCredentialsGetsNoneOfTheirPoints) {
    UserAPI::LogOut();
    APIInterface::OnResume();
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    const int member = APIInterface::GetUser().lmid;
    service.Change(std::to_string(member), {{"level", "b"}, {"email", "ann@example.com"}});
    UserAPI::PostUserDetailsRequest();
    ASSERT_TRUE(device.Until(APIInterface::IsUserLoggedIn));
    ASSERT_TRUE(Settle());
    service.DropReplies({.path = "playerpoints/add/", .next = 2});
    PlayerPointsAPI::AddToPointsSinceLastPost(7);
    // Some games deal again in a round that is played to its end.
    RoundBook::Stake(0);
    RoundBook::OnRoundEnds.Add(&*APIInterface::instance,
                               [] { PlayerPointsAPI::AddToPointsSinceLastPost(1); });
    APIInterface::AttemptLogout();
    ASSERT_TRUE(device.Until([] { return !APIInterface::HasAccount(); }));
    APIInterface::OnResume();
    ASSERT_TRUE(device.Until(APIInterface::HasAccount));
    device.Run(3);
    EXPECT_NE(APIInterface::GetUser().lmid, member);
    EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), 0);
    EXPECT_EQ(service.Account(std::to_string(member))["points"], 7);
}

TEST_F(PointsTest, AGuestWhoSignsInAndOutIsTheSameGuestWithTheSamePoints) {
    const auto beGuest = [&] {
        UserAPI::LogOut();
        APIInterface::OnResume();
        ASSERT_TRUE(device.Until(APIInterface::HasAccount));
        device.Run(1);
        ASSERT_TRUE(Settle());
    };
    beGuest();
    const int guest = APIInterface::GetUser().lmid;
    PlayerPointsAPI::AddToPointsSinceLastPost(7);
    EXPECT_TRUE(PlayerPointsAPI::PostStats());
    ASSERT_TRUE(Settle());
    SignIn();
    beGuest();
    EXPECT_EQ(APIInterface::GetUser().lmid, guest);
    EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), 7);
}

TEST_F(PointsTest, APlayerIsAskedBeforePointsAreLeftBehind) {
    service.DropReplies({.path = "playerpoints/add/"}, false);
    device.alerts.saysYes = false;
    for (const std::string text :
         {"your 1 players' club point. If you continue to log off, you will lose the point.",
          "your 2 players' club points. If you continue to log off, you will lose the points."}) {
        PlayerPointsAPI::AddToPointsSinceLastPost(1);
        device.alerts.texts.clear();
        APIInterface::AttemptLogout();
        ASSERT_TRUE(device.Until([&] { return !device.alerts.texts.empty(); }));
        EXPECT_THAT(device.alerts.texts.front(), testing::HasSubstr(text));
        EXPECT_TRUE(APIInterface::IsUserLoggedIn());
    }
    service.Behave();
    APIInterface::AttemptLogout();
    EXPECT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }));
    EXPECT_EQ(Earned(), 2);
}

TEST_F(PointsTest, AnExpiredSignInIsRenewedForPointsAndForANewAddress) {
    service.SignOut("Greta");
    PlayerPointsAPI::AddToPointsSinceLastPost(5);
    EXPECT_TRUE(PlayerPointsAPI::PostStats());
    EXPECT_TRUE(device.Until([&] { return Earned() == 5; }, 10));
    service.SignOut("Greta");
    UserAPI::UpdateUserEmail("greta@example.com");
    EXPECT_TRUE(
        device.Until([] { return APIInterface::GetLoginCredentials().username == "greta@example.com"; }, 10));
    service.SignOut("Greta");
    PlayerPointsAPI::AddToPointsSinceLastPost(2);
    APIInterface::AttemptLogout();
    EXPECT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }, 10));
    EXPECT_EQ(Earned(), 7);
    EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
}

TEST_F(PointsTest, WhoeverSignsOutBeforeTheFirstAnswerLosesNoPoints) {
    PlayerPointsAPI::AddToPointsSinceLastPost(5);
    const WhichRequests signIns{.path = "users/login/"};
    service.DropReplies(signIns);
    device.alerts.saysYes = false;
    device.Restart();
    for (int tap = 0; tap < 2; ++tap) APIInterface::AttemptLogout();
    device.Run(3);
    EXPECT_EQ(device.alerts.texts.size(), 1u) << "one question is enough";

    service.Behave();
    service.BeSlow(std::chrono::seconds(2), signIns);
    device.alerts.texts.clear();
    device.Restart();
    APIInterface::AttemptLogout();
    EXPECT_TRUE(device.Until([] { return !APIInterface::IsUserLoggedIn(); }, 10));
    EXPECT_EQ(Earned(), 5);
    EXPECT_THAT(device.alerts.texts, testing::IsEmpty());
}

// Such as one who deletes what the device keeps, and has changed the password elsewhere.
TEST_F(PointsTest, WhoeverIsSignedOutWhileTheySignOutIsGoneAllTheSame) {
    const std::string password = service.Account("Greta")["password"];
    for (const bool hasJustStarted : {false, true}) {
        SCOPED_TRACE(hasJustStarted);
        PlayerPointsAPI::AddToPointsSinceLastPost(5);
        service.Change("Greta", {{"password", service.Account("Silas")["password"]}});
        service.SignOut("Greta");
        if (hasJustStarted) device.Restart();
        bool isGone = false;
        Account::instance->LogOut([&] { isGone = true; });
        EXPECT_TRUE(device.Until([&] { return isGone; }, 10));
        service.Change("Greta", {{"password", password}});
        SignIn();
        device.Run(3);
        EXPECT_TRUE(APIInterface::IsUserLoggedIn());
    }
}

TEST_F(PointsTest, ARedemptionKeepsItsNumberUntilItsAnswerIsRead) {
    constexpr int player = 7, twoDays = 1, fiveDays = 2;
    const std::string number = Redemptions::Take(player, twoDays);
    device.Kill();
    EXPECT_EQ(Redemptions::Take(player, twoDays), number);
    const std::string other = Redemptions::Take(player, fiveDays);
    Redemptions::Forget(number);
    EXPECT_NE(Redemptions::Take(player, twoDays), number);
    EXPECT_EQ(Redemptions::Take(player, fiveDays), other);
}

TEST_F(PointsTest, ASignOutThatWaitsForThePointsDoesNotStrikeTheNextSignIn) {
    service.BeSlow(std::chrono::seconds(1), {.path = "playerpoints/add/", .next = 1});
    PlayerPointsAPI::AddToPointsSinceLastPost(1);
    APIInterface::AttemptLogout();
    ASSERT_TRUE(APIInterface::IsUserLoggedIn());
    UserAPI::LogOut();
    ASSERT_TRUE(device.SignIn("silver@example.com", "play-silver"));
    device.Run(2);
    EXPECT_TRUE(APIInterface::IsUserLoggedIn());
    EXPECT_EQ(PlayerPointsAPI::GetPlayerPoints(), service.Account("Silas")["points"])
        << "the answer is about Greta's";
}

TEST_F(PointsTest, TheFirstBalanceIsAskedForUntilItComes) {
    UserAPI::LogOut();
    service.AnswerStatus(503, {.path = "playerpoints/add/", .next = 2});
    ASSERT_TRUE(device.SignIn("basic@example.com", "play-basic"));
    device.Run(1);
    PlayerPointsAPI::AddToPlayerPointsIfAllowed(1);
    EXPECT_EQ(PlayerPointsAPI::GetPointsSinceLastPost(), 0);
    device.Run(15);
    PlayerPointsAPI::AddToPlayerPointsIfAllowed(1);
    EXPECT_EQ(PlayerPointsAPI::GetPointsSinceLastPost(), 1);
}

TEST_F(PointsTest, WhoeverPlaysOnPastMidnightEarnsTheNewDaysPoints) {
    const auto playRounds = [&](int count) {
        for (; count > 0; --count) {
            PlayerPointsAPI::AddToPlayerPointsIfAllowed(1);
            PlayerPointsAPI::AddToDealsSinceLastPost(1);
            if (PlayerPointsAPI::GetDealsSinceLastPost() > Persistence::ForThisRun().playerPointsUpdateCount)
                PlayerPointsAPI::PostStats();
            ASSERT_TRUE(Settle());
        }
    };
    PlayerPointsAPI::SetMaxPlayerPoints(before + 1);
    service.Change("Greta", {{"pointsday", "260615"}, {"pointstoday", 4999}});
    playRounds(12);
    EXPECT_EQ(Earned(), 1);
    service.Change("Greta", {{"pointsday", "260614"}});
    playRounds(18);
    EXPECT_GT(Earned(), 6);
}

TEST_F(PointsTest, PointsStopAtTheMaximumAndWaitAtTheSetCount) {
    PlayerPointsAPI::SetMaxPlayerPoints(before + 1);
    PlayerPointsAPI::AddToServerPoints(500);  // a reward leaves room for the day's rounds
    for (int round = 0; round < 3; ++round) PlayerPointsAPI::AddToPlayerPointsIfAllowed(1);
    EXPECT_EQ(PlayerPointsAPI::GetPointsSinceLastPost(), 1);
    PlayerPointsAPI::AddToDealsSinceLastPost(Persistence::ForThisRun().playerPointsUpdateCount);
    EXPECT_FALSE(PlayerPointsAPI::PostStats());
    PlayerPointsAPI::AddToDealsSinceLastPost(1);
    EXPECT_TRUE(PlayerPointsAPI::PostStats());
}

}  // namespace
