#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/games/multipliers/dorsenne/DorsenneMultiplyManager.h"
#include "support/CarriedEntry.h"

namespace casino::poker {
namespace {

class Dorsenne : public testing::Test {
protected:
    static DorsenneMultiplyManager& Boxes() { return *DorsenneMultiplyManager::instance; }

    void OpenWith(const char* boxes, int speed) {
        CarriedEntry{"Dorsenne_3H"}.Set(boxes);
        table.Open();
        PokerTable::Manager::SetGameSpeed(speed);
    }
    void AwaitDraw() {
        table.driver.Until(
            [] {
                return !Boxes().IsMoving() && engine::Driver::Get<engine::Button>("PlayBar/Draw").IsAlive();
            },
            "DRAW");
    }

    PokerTable table{PokerTable::Scene{"Dorsenne_3H"}};
};

TEST(DorsenneRules, HandsThatPayNothingAddByTheirPairs) {
    const struct {
        const char* cards;
        bool areDeucesWild;
        dorsenne::Additions additions;
    } cases[]{{"6s 6h 3c 9d Kh", false, {1, 1, 0}}, {"Ts Th 3c 9d Kh", false, {1, 1, 0}},
              {"5s 5h 3c 9d Kh", false, {}},        {"2s Ah 3c 9d Kh", false, {}},
              {"2s Ah 3c 9d 7h", true, {1, 0, 0}},  {"2s Th 3c 9d 5h", true, {}},
              {"3s 3h 4c 4d 9h", true, {1, 0, 0}},  {"6s 6h 3c 9d Kh", true, {1, 0, 0}}};
    for (const auto& [cards, areDeucesWild, additions] : cases)
        EXPECT_EQ(dorsenne::ForDeal(HandResultType::Nothing, CodesOf(cards), areDeucesWild), additions)
            << cards;
    EXPECT_EQ(dorsenne::Raised(4, 2), 6);
    EXPECT_EQ(dorsenne::Raised(5, 3), 10);
}

TEST_F(Dorsenne, BoxesMoveAndTakeThisDealsAdditionsAtEverySpeed) {
    for (int speed = 0; speed < 3; ++speed) {
        OpenWith("1 5 2", speed);
        table.BetFully();
        table.Deal("9s 9h 9c 4d Kh");
        EXPECT_THAT(Boxes().GetTopValues(), testing::ElementsAre(2, 2, 10));
        EXPECT_EQ(Boxes().IsMoving(), speed > 0);
        EXPECT_EQ(table.IsShown("Hand0/Result"), speed == 0);
        EXPECT_EQ(DealingSystem::instance->drawButtonLocks.IsLocked(), speed > 0);
        table.Hold({0, 1, 2, 3, 4});
        AwaitDraw();
        table.Draw();
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 15 * 2);
    }
}

TEST_F(Dorsenne, TheBottomBoxMultipliesARoyalDealtOrDrawnAndAtAnyBet) {
    for (int speed = 0; speed < 3; ++speed) {
        OpenWith("1 3 4", speed);
        table.Bet(5);
        table.PressDeal("Ts Js Qs Ks As");
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 4000 * 4);
        EXPECT_THAT(Boxes().GetTopValues(), testing::ElementsAre(1, 1, 3));

        table.Deal("Ts Js Qs Ks 3d");
        table.Hold({0, 1, 2, 3});
        for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "As");
        EXPECT_EQ(table.Leave(), 3 * 4000 * 3);
    }
}

TEST_F(Dorsenne, NoBoxCrossesBetweenTrainingAndTrackedPlay) {
    OpenWith("2 3 4", 0);
    table.SetMode(GameMode::Training);
    table.BetFully();
    table.Deal("9s 9h 9c 4d 4h");
    table.Hold({0, 1, 2, 3, 4});
    EXPECT_EQ(table.Leave(), 3 * 45);
    table.SetMode(GameMode::Tracking);
    EXPECT_THAT(Boxes().GetTopValues(), testing::ElementsAre(2, 3, 4));
}

TEST_F(Dorsenne, BetAllHandsAddsTheBonusAndWaitsWhileBetOneDeals) {
    BettingSystem& bets = *BettingSystem::instance;
    table.Bet(5);
    bets.BetAllHandsClicked();
    EXPECT_EQ(bets.GetTotalBet(), 30);
    bets.BetAllHandsClicked();
    EXPECT_EQ(bets.GetTotalBet(), 3);
    table.BetFully();
    bets.BetOneClicked();
    EXPECT_EQ(bets.GetTotalBet(), 1);
    table.Bet(5);
    bets.BetOneClicked();
    EXPECT_EQ(bets.GetTotalBet(), 30);
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::Dealing);
}

}  // namespace
}  // namespace casino::poker
