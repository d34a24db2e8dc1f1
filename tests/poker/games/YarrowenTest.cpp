#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum HandResultType;

TEST(Yarrowen, BetOneClimbsBothBetsAndTheFullBetDeals) {
    PokerTable table(PokerTable::Scene{"Yarrowen_3H"});
    for (const int total : {2, 3, 6, 12, 18, 24, 30}) {
        EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDeal);
        table.driver.Tap("BetOne");
        EXPECT_EQ(BettingSystem::instance->GetTotalBet(), total);
    }
    table.Await(GameStateType::WaitingForDraw);
}

TEST(Yarrowen, PaysTheDealAndTheDrawAndSumsUpEach) {
    PokerTable table(PokerTable::Scene{"Yarrowen_10H"});
    table.BetFully();
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Qs Qh 9h 6c 4s");
    int hand = 0;
    for (const char* cards :
         {"Ks Kh 2c 4d 9s", "3s 3h 4s 4h 9d", "3s 3h 3c 4h 9d", "3s 4h 5s 6h 7d", "3s 4s 5s 6s 9s",
          "3s 3h 3c 4h 4d", "8s 8h 8c 8d 4d", "Js Jh 2c 4d 9s", "Qc Qd 2c 4d 9s"})
        table.Stack(++hand, cards);
    table.Await(GameStateType::WaitingForDraw);
    constexpr int onDeal = 5 * (3 * 2 + 5 + 8 + 20 + 40 + 60 + 400);
    Driver::Expect("DealSummary/Total", std::to_string(onDeal));
    Driver::Expect("DealSummary/Box1/Amount", "3 x 10");
    table.driver.Until("DealSummary/Box7/Amount", "1 x 2000");

    table.Hold({0, 1});
    for (hand = 0; hand < 10; ++hand) table.Stack(hand, hand < 2 ? "Qd 2c 7d" : "Ah 2c 7d");
    table.Draw();
    Driver::Expect("DrawSummary/Box1/Amount", "2 x 15");
    Driver::Expect("DrawSummary/Box2/Amount", "8 x 5");
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 100 + onDeal + 70);

    table.Deal();
    Driver::Expect("DrawSummary/Total", "");  // each round has its own
}

TEST(Yarrowen, EveryDealAsksOnceBeforeAllItsCardsAreThrownAway) {
    PokerTable table(PokerTable::Scene{"Yarrowen_3H"});
    for (int round = 0; round < 2; ++round) {
        table.Deal();
        table.PressDraw();
        EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDraw);
        table.Draw();
    }
}

TEST(Yarrowen, ADealtRoyalIsPaidOnItsDealAndOnEveryDraw) {
    PokerTable table(PokerTable::Scene{"Yarrowen_3H"});
    table.BetFully();
    const int before = PokerTable::Manager::GetCash();
    table.PressDeal("Ts Js Qs Ks As");
    table.Stack(1, "Ks Kh 2c 4d 9s");
    table.Stack(2, "Ks 7h 2c 4d 9s");
    table.Await(GameStateType::CollectWinnings);
    table.Await(GameStateType::WaitingForDeal);
    Driver::Expect("DealSummary/Total", "20,010");
    Driver::Expect("DrawSummary/Box1/Amount", "3 x 4000");
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 30 + 20'010 + 12'000);
}

}  // namespace
}  // namespace casino::poker
