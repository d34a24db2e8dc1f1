#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/multipliers/garrowind/GarrowindHelpMultiplier.h"
#include "poker/games/multipliers/garrowind/GarrowindMultiplierManager.h"
#include "poker/games/multipliers/garrowind/MultiplierTable.h"

namespace casino::poker {
namespace {

class Garrowind : public testing::Test {
protected:
    static int Multiplier() { return DealingSystem::instance->GetHandMultiplier(2); }
    static bool IsCounting() { return GarrowindMultiplierManager::instance->IsCurrentlyActive(); }

    PokerTable table{PokerTable::Scene{"Garrowind_3H"}};
};

TEST_F(Garrowind, EveryTableOnOfferAveragesWhatItsHelpSays) {
    using Help = GarrowindHelpMultiplier;
    for (const Paytable* paytable : PokerTable::Offered()) {
        const auto* multipliers = garrowind::MultiplierTable::Of(paytable->family);
        ASSERT_TRUE(multipliers) << paytable->Object().name;
        EXPECT_NEAR(std::stod(Help::GetMultiplierAverage(paytable->family)), multipliers->GetAverage(), 0.011)
            << paytable->Object().name;
    }
    EXPECT_EQ(Help::GetMultiplierRange(GameFamily::F7SF2_400800), "2X to 7X");
    EXPECT_EQ(Help::ReplaceWholeWord("RANGE, ARRANGED RANGE", "RANGE", "2X"), "2X, ARRANGED 2X");

    const garrowind::Cell twoAces = garrowind::MultiplierTable::Of(GameFamily::F0SF4)->GetCell(2, 3);
    std::vector<int> values;
    for (int index = 0; index < twoAces.GetLength(); ++index) values.push_back(twoAces.GetValue(index));
    EXPECT_THAT(values, testing::ElementsAre(5, 5, 5, 5, 5, 6, 7, 10));
}

TEST_F(Garrowind, AcesMultiplyAllHandsOfOneGameAndOnlyWithTheBonus) {
    table.BetFully();
    EXPECT_TRUE(table.IsShown("ArmedMark"));
    table.PressDeal("As Ah Ac Ad 9c");
    table.driver.Until(IsCounting, "the count");
    EXPECT_FALSE(table.IsShown("Draw"));
    EXPECT_FALSE(table.IsShown("Hand0/Result"));
    table.Await(GameStateType::WaitingForDraw);
    EXPECT_TRUE(table.IsShown("Hand0/Result"));
    EXPECT_GE(Multiplier(), 6);
    table.Hold({0, 1, 2, 3});
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 125 * Multiplier());

    table.Deal("Js Jh 4c 8d 9h");
    EXPECT_EQ(Multiplier(), 1);
    EXPECT_FALSE(table.IsShown("Medal"));
    table.Draw();
    table.Bet(5);
    EXPECT_FALSE(table.IsShown("ArmedMark"));
    table.Deal("As Ah Ac Ad 9c");
    EXPECT_EQ(Multiplier(), 1);
    table.Draw();

    table.BetFully();
    table.Deal("As Ah Ac Ad 9c");
    table.Draw();
    table.Choose(PokerTable::Manager::GetActivePaytable()->GetGameType());
    EXPECT_TRUE(table.IsShown("ArmedMark")) << "the same bet stays";
}

TEST_F(Garrowind, ADealtRoyalIsPaidWithItsOwnMultiplierAlsoToWhoLeavesDuringTheCount) {
    table.BetFully();
    bool wasCounted = false, wasImmediate = false;
    while (!wasCounted || !wasImmediate) {
        table.PressDeal("Ts Js Qs Ks As");
        table.AwaitShown("Medal");
        (IsCounting() ? wasCounted : wasImmediate) = true;
        const int paid = table.Leave();
        EXPECT_EQ(paid, 3 * 4000 * Multiplier());
        table.Open();
        table.BetFully();
    }
}

TEST_F(Garrowind, BetOneGivesEachHandACoinThenRaisesAllToTheBonus) {
    BettingSystem::instance->BetOneClicked();
    EXPECT_THAT(table.TotalsAfter(BetButton::BetAllHands, 1), testing::ElementsAre(3));
    EXPECT_THAT(table.TotalsAfter(BetButton::BetOne, 5), testing::ElementsAre(6, 9, 12, 15, 30));
    EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::Dealing);
}

}  // namespace
}  // namespace casino::poker
