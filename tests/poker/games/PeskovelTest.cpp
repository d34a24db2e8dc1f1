#include <gtest/gtest.h>

#include "engine/ui/Label.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/views/CardPicture.h"

namespace casino::poker {
namespace {

struct PeekTable : PokerTable {
    explicit PeekTable(const char* name) : PokerTable(Scene{name}) { BetFully(); }

    static bool IsMarked(int hand, int slot) {
        return IsShown(fmt::format("Hand{}/PeekMark{}", hand, slot + 1));
    }
    static std::string TextOf(const std::string& path) {
        return engine::Driver::Get<engine::Label>(path).Text();
    }
    static void PressBurn() { engine::Driver::Get<engine::Button>("BurnButton").Click(); }

    // The sixth card is the peek card.
    void DealWithPeek(std::string_view cards, GameStateType until = GameStateType::WaitingForDraw) {
        PressDeal();
        Stack(0, cards);
        Await(until);
    }
    static void ExpectPeekCardAt(int slot, std::string_view card) {
        for (int hand = 0; hand < 3; ++hand) {
            EXPECT_EQ(*HandAt(hand).GetCard(slot), CardOf(card)) << hand;
            for (int other = 0; other < cardsInHand; ++other) EXPECT_EQ(IsMarked(hand, other), other == slot);
        }
    }
    static void ExpectWholePacksAtTheNextDeal() {
        PressDeal();
        for (int hand = 0; hand < 3; ++hand)
            EXPECT_TRUE(std::ranges::is_permutation(HandAt(hand).GetPack()->Cards, Pack::Standard().Cards));
    }
};

TEST(Peskovel, ThePeekCardIsTheFirstThatEveryHandDraws) {
    PeekTable table("Peskovel_3H");
    table.DealWithPeek("Js Jh 4c 8d 9h Jd");
    EXPECT_EQ(engine::Driver::Get<CardPicture>("Pack/NextCard").GetCard(), table.CardOf("Jd"));
    table.Hold({0, 1});
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "2c 7d");
    table.Draw();
    table.ExpectPeekCardAt(2, "Jd");
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 25);
    table.ExpectWholePacksAtTheNextDeal();
}

TEST(Peskovel, APlayerWhoLeavesHoldsWhatGoesWithThePeekCardUnlessItBurns) {
    for (const auto& [scene, pay] : {std::pair{"Peskovel_3H", 50}, {"SuperPeskovel_3H", 4000}}) {
        PeekTable table(scene);
        table.DealWithPeek("9s Ts Js Qs As Td");
        for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "Ks");
        EXPECT_EQ(table.Leave(), 3 * pay) << scene;
    }
}

TEST(Peskovel, APeekCardThatWasNotDrawnIsForgotten) {
    PeekTable table("Peskovel_3H");
    table.DealWithPeek("5s 6h 7c 8d 9h Jd");
    table.Hold({0, 1, 2, 3, 4});
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 40);

    table.Bet(5);
    table.Deal("5s 6h 7c 8d 9h");
    EXPECT_FALSE(engine::Driver::Get<CardPicture>("Pack/NextCard").GetCard());
    table.Hold({1, 2, 3, 4});
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "Tc");
    table.Draw();
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 20);
}

TEST(SuperPeskovel, ABurnedCardIsInNoHandAndComesBackForTheNextDeal) {
    PeekTable table("SuperPeskovel_3H");
    table.DealWithPeek("Js Jh 4c 4d 9h 2d");
    EXPECT_FALSE(table.IsShown("BurnButton/Warning"));
    table.Draw();
    for (int hand = 0; hand < 3; ++hand) {
        EXPECT_LT(table.HandAt(hand).GetPack()->GetCardIndex(table.CardOf("2d")), 0);
        EXPECT_EQ(std::ranges::count(table.HandAt(hand).GetCards(), std::optional(table.CardOf("2d"))), 0);
    }
    table.ExpectWholePacksAtTheNextDeal();
}

TEST(SuperPeskovel, TheBestPlaceIsOnlyShownAndAHeldCardIsDrawnAlsoForAPlayerWhoLeaves) {
    PeekTable table("SuperPeskovel_3H");
    table.DealWithPeek("5s 9h 5c Kd 2h 5d");
    EXPECT_TRUE(table.IsShown("BurnButton/Warning"));
    EXPECT_EQ(table.TextOf("Hand0/ResultWin"), "20");
    EXPECT_EQ(PokerTable::Manager::Ledger().Won(), 0);
    table.PressBurn();
    table.Hold({0, 2, 3});
    for (int hand = 0; hand < 3; ++hand) table.Stack(hand, "7c");
    EXPECT_EQ(table.Leave(), 3 * 20);
    table.ExpectPeekCardAt(1, "5d");

    table.DealWithPeek("5s 9h 5c Kd 2h 5d");
    table.Leave();  // without a choice
    table.ExpectPeekCardAt(1, "5d");
}

TEST(SuperPeskovel, APeekCardThatCompletesARoyalFlushEndsTheRoundOnlyWithTheBonus) {
    PeekTable table("SuperPeskovel_3H");
    table.Bet(5);
    table.DealWithPeek("Kh Ts Js Ks As Qs");
    table.Draw();

    table.BetFully();
    table.DealWithPeek("Kh Ts Js Ks As Qs", GameStateType::WaitingForDeal);
    table.ExpectPeekCardAt(0, "Qs");
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 12000);
    EXPECT_FALSE(table.IsShown("BurnButton"));
    table.ExpectWholePacksAtTheNextDeal();
}

}  // namespace
}  // namespace casino::poker
