#include <limits>
#include <vector>

#include <gtest/gtest.h>

#include "poker/paytables/PaytableValues.h"

using namespace casino;
using namespace casino::poker;
using enum HandResultType;

TEST(WinningsRule, PaysByCreditAndTheTopAwardAtTheTopStake) {
    const auto table = GetPaytable(GameFamily::F0SF0);
    const struct {
        HandResultType result;
        int stake;
        float factor;
        int credits;
    } cases[] = {
        {RoyalFlush, 4, 1, 1000}, {RoyalFlush, 5, 1, 4000}, {RoyalFlush, 6, 1, 4000},
        {FullHouse, 3, 1, 27},    {FullHouse, 5, 1, 45},    {FullHouse, 10, 1, 45},  // five credits at most
        {FullHouse, 0, 1, 0},     {Nothing, 5, 1, 0},       {FourW, 5, 1, 0},
        {FullHouse, 3, 1.5f, 40},  // 40.5 goes to the even number
        {FullHouse, 1, 1.5f, 14},  // and so does 13.5
        {RoyalFlush, 5, 2, 4000},  // a top award is never scaled
        {RoyalFlush, 4, 2, 2000},
    };
    for (const auto& [result, stake, factor, credits] : cases)
        EXPECT_EQ(CalcWinnings(table, stake, factor, result, {}), credits) << stake << " x " << factor;
}

TEST(WinningsRule, CanKeepATopAwardForTheBonusBet) {
    const PaytableValue rows[] = {{FullHouse, 9, 100, true}, {Flush, 6, 60}, {Flush, 1}};
    const TopStake loose{}, strict{5, true};
    EXPECT_EQ(CalcWinnings(rows, 5, 1, FullHouse, loose), 100);
    EXPECT_EQ(CalcWinnings(rows, 5, 1, FullHouse, strict), 45);
    EXPECT_EQ(CalcWinnings(rows, 6, 1, FullHouse, strict), 100);
    EXPECT_EQ(CalcWinnings(rows, 5, 1, Flush, strict), 60);
    EXPECT_EQ(CalcWinnings(rows, 4, 1, Flush, strict), 24) << "only the first row of a result pays";
}

TEST(WinningsRule, PaysNothingForAColourHandBelowTheTopStake) {
    const auto table = GetPaytable(GameFamily::F200SF1);
    EXPECT_EQ(CalcWinnings(table, 4, 1, Velloran_RedFlush, {}), 0);
    EXPECT_EQ(CalcWinnings(table, 5, 1, Velloran_RedFlush, {}), 20);
}

TEST(WinningsRule, NeverWraps) {
    const PaytableValue rows[] = {{FullHouse, 800}};
    constexpr int most = std::numeric_limits<int>::max();
    EXPECT_EQ(CalcWinnings(rows, most - 1, 1, FullHouse, {most}), most);
}

TEST(PaytableValues, ExpandColourAndJorvaskRows) {
    const auto Rows = [](GameFamily family) {
        std::vector<std::tuple<HandResultType, int, int>> rows;
        for (const PaytableValue& row : GetPaytable(family))
            rows.emplace_back(row.eval, row.betFactor, row.maxBonus);
        return rows;
    };
    using Expected = std::vector<std::tuple<HandResultType, int, int>>;
    EXPECT_EQ(Rows(GameFamily::F200SF1), (Expected{{RoyalFlush, 250, 4000},
                                                   {Velloran_BlackRoyalFlush, -1, 2000},
                                                   {Velloran_RedRoyalFlush, -1, 2000},
                                                   {Velloran_BlackStraightFlush, -1, 300},
                                                   {Velloran_RedStraightFlush, -1, 300},
                                                   {Velloran_BlackFlush, -1, 20},
                                                   {Velloran_RedFlush, -1, 20},
                                                   {StraightFlush, 50, -1},
                                                   {FourOfAKind, 25, -1},
                                                   {FullHouse, 9, -1},
                                                   {Flush, 5, -1},
                                                   {Straight, 4, -1},
                                                   {ThreeOfAKind, 3, -1},
                                                   {TwoPair, 2, -1},
                                                   {JacksOrBetter, 1, -1}}));
    EXPECT_EQ(Rows(GameFamily::F17112SF2), (Expected{{RoyalFlush, 250, 4000},
                                                     {StraightFlush, 100, -1},
                                                     {FourOfAKind_Aces, 200, -1},
                                                     {FourOfAKind_234, 100, -1},
                                                     {FourOfAKind_5ThruK, 50, -1},
                                                     {FourOfAKind_234JV, 100, -1},
                                                     {FourOfAKind_5ThruKJV, 50, -1},
                                                     {FullHouse, 7, -1},
                                                     {Flush, 5, -1},
                                                     {Straight, 4, -1},
                                                     {ThreeOfAKind, 3, -1},
                                                     {TwoPair, 1, -1},
                                                     {JacksOrBetter, 1, -1}}));
}

TEST(PaytableValues, LackSixScales) {
    std::vector<GameFamily> missing;
    for (int i = -1; i <= gameFamilyCount; ++i)
        if (GetPaytable(static_cast<GameFamily>(i)).empty()) missing.push_back(static_cast<GameFamily>(i));
    using enum GameFamily;
    EXPECT_EQ(missing, (std::vector{static_cast<GameFamily>(-1), F1SF10, F1SF11, F4SF6, F209SF3, F209SF5,
                                    F209SF6, static_cast<GameFamily>(gameFamilyCount)}));
}

TEST(PaytableValues, KnowTheStakeThatOpensEveryRow) {
    EXPECT_EQ(GetHighestStake(GameFamily::F0SF0), 5);
    EXPECT_EQ(GetHighestStake(GameFamily::F170SF0), 6);
    EXPECT_EQ(GetHighestStake(GameFamily::F114SF0), 5);
    EXPECT_EQ(GetHighestStake(GameFamily::F200SF1), 10);
}
