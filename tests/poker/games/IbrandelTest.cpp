#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ingame/trainer/BonusChangesHolds.h"
#include "poker/framework/PokerTable.h"
#include "poker/paytables/HoldWorth.h"

namespace casino::poker {
namespace {

using enum HandResultType;

class Ibrandel : public testing::Test {
protected:
    static std::vector<int> PaysOf(HandResultType result) {
        std::vector<int> pays;
        for (const int bet : {4, 5, 6, 10})
            pays.push_back(PokerTable::Manager::GetActivePaytable()->CalculateWinnings(result, bet));
        return pays;
    }

    PokerTable table{PokerTable::Scene{"Ibrandel_3H"}};
};

TEST_F(Ibrandel, FourFiveAndSixCreditsPayByThreeRulesAndExemptRowsStay) {
    EXPECT_THAT(PaysOf(RoyalFlush), testing::ElementsAre(1000, 4000, 4800, 8000));
    EXPECT_THAT(PaysOf(FullHouse), testing::ElementsAre(36, 45, 63, 135));
    EXPECT_THAT(PaysOf(TwoPair), testing::ElementsAre(8, 10, 10, 10));
    table.Choose(GameType::Deuces);
    EXPECT_THAT(PaysOf(ThreeOfAKind), testing::ElementsAre(4, 5, 5, 5));
}

TEST_F(Ibrandel, TheBetsBetweenFiveAndTenReturnFairlyToo) {
    for (const Paytable* paytable : PokerTable::Offered()) {
        HoldWorth worth(paytable->GetValues(), paytable->GetGameType());
        for (int bet = 6; bet <= 9; ++bet) {
            std::array<int, handResultCount> pays{};
            for (const PaytableValue& row : paytable->GetValues())
                pays[static_cast<size_t>(row.eval)] = paytable->CalculateWinnings(row.eval, bet);
            worth.SetPays([&](HandResultType result, auto) { return pays[static_cast<size_t>(result)]; });
            EXPECT_NEAR(worth.Average() / bet, 0.98, 0.03) << paytable->GetGameName() << " at " << bet;
        }
    }
}

TEST_F(Ibrandel, FlamesMarkWhatIsLiftedAndTheTrainerKnowsOfIt) {
    for (const int bet : {5, 7}) {
        table.Bet(bet);
        EXPECT_EQ(BonusChangesHolds::IsLeftAside(), bet > 5);
        EXPECT_EQ(table.IsShown("Guides/Flush/Mark2"), bet > 5);
        EXPECT_FALSE(table.IsShown("Guides/Flush/Mark3"));
        EXPECT_FALSE(table.IsShown("Guides/TwoPair/Lift"));
        table.Deal("9s 9h 9c 5d 4c");
        EXPECT_EQ(table.IsShown("Hand0/LiftMark"), bet > 5);
        table.Draw();
    }
    table.Deal("9s 9h 5c 5d 4c");
    EXPECT_FALSE(table.IsShown("Hand0/LiftMark"));
}

TEST_F(Ibrandel, FourAcesWithAKickerEndTheDealOnlyAtTheFullBet) {
    table.Choose(GameType::DoubleDoubleBonus);
    table.Bet(9);
    table.Deal("As Ah Ac Ad 3c");
    table.Draw();
    table.BetFully();
    table.PressDeal("As Ah Ac Ad 3c");
    table.Await(GameStateType::CollectWinnings);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 5000);
}

}  // namespace
}  // namespace casino::poker
