#include <gtest/gtest.h>

#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/wheels/brastow/BrastowAwards.h"

namespace casino::poker {
namespace {

class Brastow : public testing::Test {
protected:
    // Held whole, so that all three hands end alike. Returns the win.
    int Play(std::string_view cards) {
        table.Deal(cards);
        table.Hold({0, 1, 2, 3, 4});
        table.PressDraw();
        return table.Leave();
    }
    static void ForceSegment(int segment) {
        auto& scaler = *DealingSystem::instance->Object().Parent();
        scaler.Need("PickDialog").SetActive(true);
        for (int press = 0; press <= segment; ++press) scaler.Need("Forcing").Need<engine::Button>().Click();
        scaler.Need("PickDialog").SetActive(false);
    }

    static constexpr std::string_view fullHouse = "Ks Kh Kc 4h 4c", twoPair = "Ks Kh 4c 4h 9c";
    PokerTable table{PokerTable::Scene{"Brastow_3H"}};
};

TEST_F(Brastow, CreditsAreMultipliedAndEarnNoMultiplier) {
    table.BetFully();
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 33);
    EXPECT_EQ(Play(twoPair), 3 * 10);
    const int pay = table.HandAt(0).PayFor(HandResultType::FullHouse);
    ForceSegment(10);
    EXPECT_EQ(Play(fullHouse), 3 * (3 * pay + 1500));
    EXPECT_EQ(Play(twoPair), 3 * 10);
}

TEST_F(Brastow, TheWheelsMultiplierIsForTheNextGame) {
    table.BetFully();
    ForceSegment(0);
    EXPECT_EQ(Play(fullHouse), 3 * table.HandAt(0).PayFor(HandResultType::FullHouse));
    table.Bet(1);
    EXPECT_EQ(Play(twoPair), 3 * 20 * 2);
}

TEST_F(Brastow, OnlyOneResultSpinsAndOnlyWithTheBonus) {
    using enum HandResultType;
    const CindrelDealingSystem& dealer = *Instance<CindrelDealingSystem>();
    table.Bet(5);
    EXPECT_FALSE(dealer.EarnsSpin(0, FullHouse));
    table.BetFully();
    EXPECT_TRUE(dealer.EarnsSpin(0, FullHouse));
    EXPECT_FALSE(dealer.EarnsSpin(0, FourOfAKind));
    table.Choose(GameType::Deuces);
    table.BetFully();
    EXPECT_FALSE(dealer.EarnsSpin(0, FullHouse));
    EXPECT_TRUE(dealer.EarnsSpin(0, StraightFlush));
}

TEST_F(Brastow, ADealtFullHouseKeepsItsSmallWheelUntilTheDraw) {
    table.BetFully();
    table.Deal(fullHouse);
    table.Hold({0, 2, 3});
    for (const std::string hand : {"Hand0", "Hand2"}) EXPECT_TRUE(table.IsShown(hand + "/WheelSpinImage"));
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "2d 9d");
    table.Draw();
    for (const std::string hand : {"Hand0", "Hand2"}) EXPECT_FALSE(table.IsShown(hand + "/WheelSpinImage"));
}

TEST(BrastowWeights, FollowTheirAwardsOntoTheSegments) {
    std::map<int, int> weights;
    for (const auto& [award, weight] : BrastowAwards(GameFamily::F10SF2, 5)) weights[award] = weight;
    EXPECT_EQ(weights[2000], 7);
    EXPECT_EQ(weights[14], 70);
    EXPECT_EQ(weights[20], 155);
}

}  // namespace
}  // namespace casino::poker
