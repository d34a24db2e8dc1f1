#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;

TEST(Obrelle, TheFlashMovesFromTheDealtRowToTheDrawnOneAndEndsWithTheNextDeal) {
    PokerTable table(PokerTable::Scene{"Obrelle_3H"});
    table.Deal("Js Jh 4c 8d 9h");
    table.driver.Until("Pays/JacksOrBetter/Light", Is::Shown);
    table.Hold({0, 1});
    table.Stack(0, "Jd 3c 3s");
    table.Draw();
    table.driver.Until("Pays/FullHouse/Light", Is::Shown);
    Driver::Expect("Pays/JacksOrBetter/Light", Is::Gone);
    table.Deal("2s Jh 4c 8d 9h");
    Driver::Expect("Pays/FullHouse/Light", Is::Gone);
}

TEST(Obrelle, BetOneLightsTheColumnOfTheBetAndNeverDeals) {
    PokerTable table(PokerTable::Scene{"Obrelle_3H"});
    for (int press = 0; press < 15; ++press) table.driver.Tap("BetOne");
    table.driver.Wait(1);
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 15);
    EXPECT_EQ(Driver::Find("Pays/ColumnLight").at.x, Driver::Find("Pays/Head/Cell5").at.x);
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDeal);
}

}  // namespace
}  // namespace casino::poker
