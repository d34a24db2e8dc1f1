#include <gmock/gmock.h>

#include "ChangeDatabase.h"
#include "Player.h"

namespace {

using nlohmann::json;

class ClubService : public testing::Test {
protected:
    ClubService() { bea.SignIn("Bea", "play-basic"); }

    static json Ask(const Player& player, const std::string& what, const Player::Values& values = {}) {
        return player.Get("playerpoints/" + what + "/", player.Signed(values));
    }
    static int Play(const Player& player, int points) {
        return player.Post("playerpoints/add/",
                           player.Signed({{"amount", std::to_string(points)}}))["balance"];
    }
    // Where a member's points have come from and gone to. It must add up to the balance.
    static json Totals(const Player& player) {
        const json totals = Ask(player, "request");
        EXPECT_EQ(totals.value("pointsPlay", 0) + totals.value("pointsRefer", 0) +
                      totals.value("pointsOther", 0) - totals.value("redeemed", 0),
                  Play(player, 0));
        return totals;
    }
    // A newcomer who has followed Bea's link.
    Player FriendOfBea(const std::string& nickname) const {
        Player player(service);
        player.signIn = player.Post("users/join/", {{"email", nickname + "@example.com"},
                                                    {"nickname", nickname},
                                                    {"pass", "secret"},
                                                    {"ref", bea.signIn["lmid"].dump()}});
        return player;
    }
    void LetHoursPass(int hours) const {
        ChangeDatabase(
            service,
            fmt::format("UPDATE ledger SET time = time - {0}; UPDATE golddays SET until = until - {0}",
                        hours * 3600));
    }

    RunningService service;
    Player bea{service};
};

TEST_F(ClubService, ANumberedPostCountsOnceAndNeverAfterItWasGivenUp) {
    const int before = Play(bea, 0);
    const struct {
        const char *number, *amount;
        int counted, earned;
    } posts[] = {{"a", "5", 5, 5},  // as it should be
                 {"a", "5", 5, 5},  // again
                 {"a", "0", 5, 5},  // has it counted?
                 {"b", "0", 0, 5},  // has one that never came?
                 {"b", "7", 0, 5},  // late
                 {"c", "1", 1, 6}};
    for (const auto& [number, amount, counted, earned] : posts) {
        SCOPED_TRACE(fmt::format("{} {}", number, amount));
        const json reply = bea.Post("playerpoints/add/", bea.Signed({{"amount", amount}, {"post", number}}));
        EXPECT_EQ(reply["counted"], counted);
        EXPECT_EQ(reply["balance"], before + earned);
        EXPECT_EQ(reply["max"], before + 5000) << "what the day can still bring";
    }
}

TEST_F(ClubService, RewardsHaveTheirLimits) {
    for (int video = 0; video < 7; ++video) EXPECT_EQ(Ask(bea, "video")["success"], video < 5);
    EXPECT_FALSE(Ask(bea, "feedback", {{"stars", "6"}})["success"]);
    EXPECT_TRUE(Ask(bea, "feedback", {{"stars", "4"}, {"comment", "a & b = c"}})["success"]);
    EXPECT_FALSE(Ask(bea, "feedback", {{"stars", "5"}})["success"]);
    EXPECT_EQ(Totals(bea)["pointsOther"], 1500);
    EXPECT_EQ(Totals(bea)["pointsPlay"], 90);
    const json balance = bea.Post("playerpoints/add/", bea.Signed({{"amount", "0"}}));
    EXPECT_EQ(balance["max"].get<int>() - balance["balance"].get<int>(), 5000) << "left to earn by play";

    LetHoursPass(25);
    EXPECT_EQ(Totals(bea)["videos"], 0);
    EXPECT_TRUE(Ask(bea, "video")["success"]);

    Player stranger(service);
    stranger.signIn = {{"lmid", bea.signIn["lmid"]}, {"token", "guessed"}};
    for (const char* what : {"request", "video", "feedback", "redeem"})
        EXPECT_FALSE(Ask(stranger, what, {{"stars", "5"}, {"productID", "1"}})["success"]) << what;
}

TEST_F(ClubService, RedeemedDaysOfGoldAddUpAndEnd) {
    Play(bea, 3910);
    EXPECT_FALSE(Ask(bea, "redeem", {{"productID", "2"}})["success"]);
    EXPECT_FALSE(Ask(bea, "redeem", {{"productID", "9"}})["success"]);
    const Player::Values first{{"productID", "1"}, {"post", "7f"}};
    const auto granted = Ask(bea, "redeem", first);
    EXPECT_TRUE(granted["success"]);
    EXPECT_EQ(Ask(bea, "redeem", first), granted) << "the same request has come twice";
    for (int time = 0; time < 2; ++time)
        EXPECT_EQ(Ask(bea, "redeem", {{"productID", "1"}})["success"], time < 1);
    EXPECT_EQ(Totals(bea)["redeemed"], 4000);
    EXPECT_EQ(Play(bea, 0), 0);
    Player silas(service);
    silas.SignIn("Silas", "play-silver");
    Play(silas, 740);
    EXPECT_TRUE(Ask(silas, "redeem", {{"productID", "1"}})["success"]);

    LetHoursPass(95);
    EXPECT_EQ(bea.Details()["accountLevel"], "g");
    EXPECT_EQ(bea.Details()["noads"], 1);
    EXPECT_EQ(bea.Details()["allowChat"], 1);
    LetHoursPass(2);
    EXPECT_EQ(bea.Details()["accountLevel"], "b");
    EXPECT_EQ(bea.Details()["noads"], 0);
    EXPECT_EQ(silas.Details()["accountLevel"], "s") << "what he was before";

    service.Change("Bea", {{"points", 2000}, {"level", "g"}, {"subscription", 1}});
    EXPECT_THAT(Ask(bea, "redeem", {{"productID", "1"}})["goldStr"],
                testing::StartsWith("Your code for 2 free days"))
        << "days of gold would be lost on somebody who has it anyway";
}

TEST_F(ClubService, SilverMembersStayBarredFromTheChatThroughDaysOfGold) {
    Player silas(service);
    silas.SignIn("Silas", "play-silver");
    service.Change("Silas", {{"allowchat", 0}, {"points", 4000}});
    Ask(silas, "redeem", {{"productID", "1"}});
    EXPECT_EQ(silas.Details()["allowChat"], 0) << "barred before";
    service.Change("Silas", {{"allowchat", 1}});
    LetHoursPass(49);
    EXPECT_EQ(silas.Details()["allowChat"], 1) << "no longer barred";
    Ask(silas, "redeem", {{"productID", "1"}});
    service.Change("Silas", {{"allowchat", 0}});
    LetHoursPass(49);
    EXPECT_EQ(silas.Details()["allowChat"], 0) << "barred during the days of gold";
}

TEST_F(ClubService, AFriendEarnsPointsForBothOnce) {
    const Player fred = FriendOfBea("Fred");
    EXPECT_EQ(Totals(fred)["pointsOther"], 5000);
    Play(fred, 99);
    EXPECT_EQ(Totals(bea)["referrals"], 1);
    EXPECT_EQ(Totals(bea)["pointsRefer"], 0);
    Play(fred, 1);
    ASSERT_TRUE(Ask(fred, "redeem", {{"productID", "1"}})["success"]);
    EXPECT_EQ(Totals(bea)["pointsRefer"], 5000) << "gold for points is not going gold";

    LetHoursPass(49);
    EXPECT_EQ(fred.Details()["accountLevel"], "b");
    service.Change("Fred", {{"level", "g"}});
    for (int time = 0; time < 2; ++time) EXPECT_EQ(Totals(bea)["pointsRefer"], 100'000);

    const Player ida = FriendOfBea("Ida");
    Play(ida, 100);
    EXPECT_EQ(Totals(ida)["pointsOther"], 5000);
    service.Change("Ida", {{"level", "g"}});
    EXPECT_EQ(Totals(bea)["pointsRefer"], 200'000) << "for a second friend too";

    service.Change("Bea", {{"referrer", bea.signIn["lmid"]}, {"level", "g"}});
    EXPECT_EQ(Totals(bea)["pointsRefer"], 200'000) << "nobody is their own friend";
}

TEST_F(ClubService, AchievementsFollowTheBook) {
    Player silas(service);
    silas.SignIn("Silas", "play-silver");
    for (const int game : {113, 100, 111, 114, 112}) {
        silas.OpenSession(game);
        silas.PlayRound(4, game > 112 ? 1000 : 999);
    }
    EXPECT_EQ(silas.Get("achievements/user/", silas.Signed())["awards"],
              json::parse(R"([{"awardID": "1", "cnt": "1"}, {"awardID": "2", "cnt": "1"},
                              {"awardID": "3", "cnt": "2"}, {"awardID": "4", "cnt": "1"}])"));
    EXPECT_EQ(silas.Details()["numberOfAchievements"], 4);
    const json list = silas.Get("achievements/list/");
    for (const json& item : list["items"])
        EXPECT_EQ(RunningService::Fetch(item["image"]).status, 200) << item;
}

}  // namespace
