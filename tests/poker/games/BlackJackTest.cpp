#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"

namespace casino::poker {
namespace {

using engine::Driver;
using engine::Is;

TEST(BlackJack, EachDrawnBlackJackHasItsBadgeUntilTheNextDeal) {
    PokerTable table(PokerTable::Scene{"BlackJack_3H"});
    table.Bet(5);
    table.Deal("As Ah Ac Ad 7s");
    table.Hold({0, 1, 2, 3});
    table.Stack(0, "Js");
    table.Stack(1, "Jh");
    table.Stack(2, "Jc");
    table.Draw();
    EXPECT_EQ(table.HandAt(0).GetWinnings(), 4000);
    EXPECT_EQ(table.HandAt(1).GetWinnings(), 800);
    Driver::Expect("Hand0/TopBadge", Is::Shown);
    Driver::Expect("Hand0/Badge", Is::Gone);
    Driver::Expect("Hand1/TopBadge", Is::Gone);
    Driver::Expect("Hand2/TopBadge", Is::Shown);
    Driver::Expect("LargeBadge", Is::Gone);

    table.Deal("5s 5h 5c 5d Js");
    Driver::Expect("Hand0/TopBadge", Is::Gone);
    Driver::Expect("Hand0/Badge", Is::Gone);
}

}  // namespace
}  // namespace casino::poker
