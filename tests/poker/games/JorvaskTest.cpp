#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/games/bonuses/jorvask/JorvaskRule.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum HandResultType;

TEST(Jorvask, OnlyAHandWithTheSixthCreditIsPaidAndMarked) {
    PokerTable table(PokerTable::Scene{"Jorvask_3H"});
    Bet bet = BettingSystem::instance->Ladder().BetMax();
    bet.hands[2].bonus = 0;
    BettingSystem::instance->SetBet(bet);
    table.Deal("7s 7h 7c Kd 9s");
    table.Hold({0, 1, 2});
    table.Stack(0, "4h 4s");
    table.Stack(1, "As 6h");
    table.Stack(2, "As 6h");
    table.Draw();

    EXPECT_EQ(table.HandAt(0).GetResult(), FullHouse);
    EXPECT_EQ(table.HandAt(1).GetWinnings(), 235);
    EXPECT_EQ(table.HandAt(2).GetWinnings(), 15);
    Driver::Expect("Hand0/Badge1", Is::Gone);
    Driver::Expect("Hand1/Sum", "1 + 6 = 7");
    Driver::Expect("Hand2/Badge1", Is::Gone);
}

TEST(Jorvask, TheSixthCreditPaysAJorvaskAsFourOfAKindAndLowersNoPay) {
    PokerTable table(PokerTable::Scene{"Jorvask_3H"});
    for (const Paytable* paytable : PaytableConfig::instance->Object().GetAll<Paytable>())
        for (const PaytableValue& row : paytable->GetValues(PaytableType::Bonus)) {
            SCOPED_TRACE(
                fmt::format("{} {}", engine::EnumName(paytable->family), engine::EnumName(row.eval)));
            const int pay = paytable->CalculateWinnings(row.eval, jorvaskBet, PaytableType::Bonus);
            EXPECT_EQ(pay, paytable->CalculateWinnings(NaturalOf(row.eval), jorvaskBet, PaytableType::Bonus));
            EXPECT_GE(pay, paytable->CalculateWinnings(NaturalOf(row.eval), 5));
        }
}

TEST(Jorvask, ATablePromisesItsReturnWithTheSixthCredit) {
    PokerTable table(PokerTable::Scene{"Jorvask_3H"});
    const FamilyPaytable jacks = PaytableConfig::instance->GameFamilyPaytables().front();
    EXPECT_EQ(jacks.paytables.at(0).percentage, "99.51");
    EXPECT_EQ(jacks.paytables.at(1).percentage, "97.72");
}

}  // namespace
}  // namespace casino::poker
