#include <set>

#include <gtest/gtest.h>

#include "poker/features/manyhands/KM100_DoubleWinIndicator.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/bonuses/lorrant/LorrantRules.h"

namespace casino::poker {

namespace {

TEST(LorrantRules, TheHoldDecidesWhichPocketsPlay) {
    const struct {
        bool areDeucesWild;
        const char* cards;
        int held;  // how many cards, from the first
        std::string_view eligible;
    } cases[]{{false, "As 3h 7c 9d Kh", 0, "xxxxx-"}, {false, "As Ah Kc 9d 3h", 3, "x----x"},
              {false, "Ks Kh Ac 9d 3h", 3, "x--xx-"}, {false, "As 4s 7c 9d Kh", 2, "xxxxxx"},
              {false, "As 6h 6c 9d Kh", 2, "x--x-x"}, {false, "Ks Kh Kc 3d Kd", 4, "---xx-"},
              {false, "As Ah Ac 9d Kh", 4, "---x-x"}, {false, "5s 6s 7s 9s Kd", 4, "-xx---"},
              {false, "Ks Kh Kc 3d 3h", 5, "------"}, {true, "2s 2h 2c 2d Kh", 0, "xxx---"},
              {true, "As 3s 6s 9d Kh", 3, "------"},  {true, "5s As 3s 9d Kh", 3, "--x---"},
              {true, "2h Ks Qs As 4d", 4, "----x-"},  {true, "2h 2s 3c 9d Kh", 4, "------"},
              {true, "2h 2s 3c 9c Kh", 4, "-x----"},  {true, "9h 9s 9c 9d Kh", 4, "x--x--"},
              {true, "Js Ks Qs As 4d", 4, "----x-"},  {true, "2h 2s 2c Ad Kh", 4, "---xxx"},
              {true, "2h 9s 9c 9d 9h", 4, "------"}};
    for (const auto& [areDeucesWild, cards, held, eligible] : cases) {
        const Codes codes = CodesOf(cards);
        std::string found;
        for (const bool plays :
             lorrant::EligibleAfter(std::span<const int, 5>(codes), (1u << held) - 1, areDeucesWild))
            found += plays ? 'x' : '-';
        EXPECT_EQ(found, eligible) << cards;
    }
}

TEST(Lorrant, TheFinalCountsAreAwardedAlikeAtEverySpeedButOnlyAtTheFullBet) {
    PokerTable table{PokerTable::Scene{"Lorrant_10H"}};
    for (const auto& [speed, isFullBet] : {std::pair{2, true}, {0, true}, {1, true}, {1, false}}) {
        PokerTable::Manager::SetGameSpeed(speed);
        isFullBet ? table.BetFully() : table.Bet(5);
        table.Deal("As Ah Ac 4d Kh");
        table.Hold({0, 1, 2});
        for (int hand = 0; hand < 10; ++hand)
            table.Stack(hand, hand == 9 ? "Ad 3c" : hand < 3 ? "7s 7h" : "7s 8h");
        table.Draw();
        const Paytable& pays = *PokerTable::Manager::GetActivePaytable();
        const int hands = 125 + 3 * pays.CalculateWinnings(HandResultType::FullHouse, 5) + 6 * 15;
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), hands + (isFullBet ? 3 * 30 + 1500 : 0));
    }
}

TEST(Lorrant, EachResultIsInViewWhileItShines) {
    PokerTable table{PokerTable::Scene{"Lorrant_10H"}};
    table.Bet(1);
    table.Deal("2h 5d 8c Jd Kc");
    for (int hand = 0;
         const char* cards : {"Qs Qh 3c 4c 9d", "3s 3h 4s 4h 9d", "3s 3h 3c 4h 9d", "3s 4h 5s 6h 7d",
                              "3s 4s 5s 6s 9s", "3s 3h 3c 4h 4d", "3s 3h 3c 3d 4d"})
        table.Stack(hand++, cards);
    std::set<HandResultType> seen;
    On<PublicMessage::LorrantHighlight>().Add(DealingSystem::instance.Get(), [&](HandResultType shining) {
        for (const auto* row : engine::Driver::Find("Results").GetAll<KM100_DoubleWinIndicator>(false))
            if (row->ResultShown == shining) seen.insert(shining);
    });
    table.Draw();
    table.driver.Wait(7 * 4);
    EXPECT_EQ(seen.size(), 7u);
}

TEST(Lorrant, TheBonusIsOnlyEverOnAllHands) {
    using enum BetButton;
    PokerTable table{PokerTable::Scene{"Lorrant_25H"}};
    const std::pair<BetButton, int> steps[]{{SelectTenHands, 10}, {SelectTenHands, 20}, {SelectTenHands, 10},
                                            {BetOne, 20},         {BetOne, 30},         {BetOne, 40},
                                            {BetOne, 50},         {BetOne, 175},        {SelectHands, 1}};
    for (const auto& [button, total] : steps) {
        BettingSystem::instance->Press(button);
        EXPECT_EQ(BettingSystem::instance->GetTotalBet(), total);
    }
}

}  // namespace

}  // namespace casino::poker
