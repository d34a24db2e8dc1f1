#include <set>

#include <fmt/ranges.h>
#include <gtest/gtest.h>

#include "poker/features/manyhands/KM100_DoubleWinIndicator.h"
#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;
using enum HandResultType;

// What the rows that show say, each as "count name win each".
std::multiset<std::string> ShownRows() {
    std::multiset<std::string> rows;
    for (const engine::SceneObject* row : Driver::Find("Scaler/Results").FindAll("Row*"))
        if (row->IsSwitchedOn()) rows.insert(fmt::format("{}", fmt::join(engine::ShownTexts(*row), " ")));
    return rows;
}

// Nothing is held, and the first hands draw these cards; the others lose.
void DrawHundred(PokerTable& table, std::initializer_list<const char*> hands) {
    table.Deal("2h 5d 8c Jd Kc");
    for (int hand = 0; hand < 100; ++hand)
        table.Stack(hand, hand < std::ssize(hands) ? hands.begin()[hand] : "2s 4c 6d 9h Qs");
    table.Draw();
}

TEST(HundredHands, CountsEachResultAndTurnsThePagesOfTheRightColumn) {
    PokerTable table(PokerTable::Scene{"KellmarDraw_100H"});
    table.Bet(1);
    const int before = PokerTable::Manager::GetCash();
    DrawHundred(table, {"Qs Qh 3c 4c 9d", "As Ah 3c 4c 9d", "3s 3h 4s 4h 9d", "3s 3h 3c 4h 9d",
                        "3s 4h 5s 6h 7d", "3s 4s 5s 6s 9s", "3s 3h 3c 4h 4d", "3s 3h 3c 3d 4d"});
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 100 + 1 + 1 + 2 + 3 + 4 + 6 + 9 + 25);

    table.driver.Until("Results/Page", "1/2");
    EXPECT_EQ(ShownRows().size(), 6u);
    EXPECT_TRUE(ShownRows().contains("2 Jacks or Better 1 each"));
    table.driver.Until("Results/Page", "2/2");
    EXPECT_EQ(ShownRows(), (std::multiset<std::string>{"2 Jacks or Better 1 each", "1 2 Pair 2 each",
                                                       "1 3 of a Kind 3 each", "1 4 of a Kind 25 each"}));

    // The next game begins on the first page.
    DrawHundred(table, {"Qs Qh 3c 4c 9d", "3s 3h 4s 4h 9d", "3s 3h 3c 4h 9d", "3s 4h 5s 6h 7d"});
    EXPECT_EQ(ShownRows().size(), 4u);
}

TEST(HundredHands, CountsTwoKindsOfJorvaskApart) {
    PokerTable table(PokerTable::Scene{"Jorvask100_100H"});
    table.Choose(GameType::DoubleBonus);
    table.BetFully();
    const int before = PokerTable::Manager::GetCash();
    DrawHundred(table, {"3s 3h 3c As 2d", "7s 7h 7c 4s 3d", "Ts Th Tc 5s 5h", "7s 7h 7c 7d 3d"});

    std::map<HandResultType, int> counted;
    for (const engine::SceneObject* object : Driver::Find("Scaler/Results").FindAll("Row*"))
        if (const auto& row = object->Need<KM100_DoubleWinIndicator>(); row.NumInstances > 0)
            counted[row.ResultShown] = row.NumInstances;
    EXPECT_EQ(counted, (decltype(counted){
                           {FourOfAKind_234JV, 1}, {FourOfAKind_5ThruKJV, 2}, {FourOfAKind_5ThruK, 1}}));
    EXPECT_EQ(PokerTable::Manager::GetCash(), before - 600 + 400 + 3 * 275);
    Driver::Expect("Hand0/Sum", "1 + 2 = 3");
}

}  // namespace
}  // namespace casino::poker
