#include <gtest/gtest.h>

#include "engine/core/Random.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/dealing/ExtraHand.h"
#include "poker/games/stacks/tavrin/TavrinVerticalPayTable.h"

namespace casino::poker {
namespace {

TEST(Tavrin, ColumnsPayByTheirOwnRows) {
    using enum GameType;
    const struct {
        GameType type;
        const char* cards;
        int win;
    } cases[]{{Jacks, "Tc Td 3h 7s 9c", 4},
              {Jacks, "6c 6c 3h 7s 9c", 4},
              {Jacks, "5c 5d 3h 7s 9c", 0},
              {Jacks, "Jc Jd 3h 7s 9c", 8},
              {Jacks, "9c 9c 3c 7c Kc", 60},
              {Jacks, "5c 5c 6c 7c 9c", 60},
              {Jacks, "Ac Ac Kc Qc Jc", 60},
              {Jacks, "7c 7d 7h 7s 7c", 1000},
              {Jacks, "7c 7c 7c 7c 7c", 4000},
              {DoubleDoubleBonus, "Ac Ad Ah As 3c", 200},
              {Jacks, "Ac Ac Ac Ac 3d", 1000},
              {Jacks, "Ac Ac Ac 3c Ad", 200},
              {Deuces, "Tc Td 3h 7s 9c", 0},
              {Deuces, "Tc Td 3h 3s 9c", 5},
              {Deuces, "2c 2d 9h 9h 4c", 100},
              {Deuces, "2c 2d 9h 9c 4c", 40},
              {Deuces, "2c 2d 9h 9h Th", 100},
              {Deuces, "2c Kh Kh Qh Ah", 20},
              {Deuces, "2c 2d 2h 9c 4d", 100},
              {Deuces, "2c 2d 9h 9h 9h", 1000},
              {Deuces, "2c 2c 2h 2s 9h", 2000},
              {Deuces, "2c 2c 2h 2s 2d", 4000},
              {DeucesWildBonus, "2c 2c 2h 2s Ad", 2000}};
    for (const auto& [type, cards, win] : cases) {
        const Codes codes = CodesOf(cards);
        const TavrinVerticalWin* row =
            TavrinVerticalPayTable::Of(type).Read(std::span<const int, 5>(codes.data(), 5));
        EXPECT_EQ(row ? row->Win : 0, win) << cards;
    }
}

// Four cards are held, which pay nothing; the fifth column draws five nines.
int PlayFiveNines(PokerTable& table) {
    table.Deal("3c 4d 7h Ks 8c");
    table.Hold({0, 1, 2, 3});
    const char* nines[]{"9c", "9d", "9h", "9s", "9c"};
    for (int hand = 0; hand < 5; ++hand) table.Stack(hand, nines[hand]);
    table.Draw();
    return PokerTable::Manager::Ledger().Credited();
}

TEST(Tavrin, OnlyOpenColumnsPayAndOnlyWithTheVerticalBet) {
    PokerTable table(PokerTable::Scene{"Tavrin_5H"});
    table.Bet(5);
    EXPECT_EQ(PlayFiveNines(table), 0);
    table.BetFully();
    const int win = PlayFiveNines(table);
    EXPECT_TRUE(win == 3000 || win == 5000 || win == 8000) << win;

    table.PressDeal("Th Jh Qh Kh Ah");
    table.Await(GameStateType::CollectWinnings);
    EXPECT_EQ(table.Leave(), 5 * 4000);
}

TEST(Tavrin, BetOneClimbsToTheVerticalBetAndStartsAgain) {
    PokerTable table(PokerTable::Scene{"Tavrin_5H"});
    EXPECT_EQ(table.TotalsAfter(BetButton::BetOne, 10), (std::vector{2, 3, 4, 5, 10, 15, 20, 25, 50, 1}));
}

TEST(TavrinHigh, BetOneRaisesAllHandsTogether) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    table.Deal("3c 4d 7h Ks 9c");
    table.Draw();
    EXPECT_EQ(table.TotalsAfter(BetButton::BetOne, 6), (std::vector{5, 10, 15, 20, 25, 50}));
}

TEST(TavrinHigh, ASwipeMayBeginBesideTheCards) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    table.Deal("3c 4d 7h Ks 9c");
    const engine::Vec2 first = engine::Driver::Find("Card1").WorldPosition();
    table.driver.DragFrom(first - engine::Vec2{70, 0}, {80, 0});
    EXPECT_TRUE(table.HandAt(0).GetCardsHeld()[0]);
}

TEST(TavrinHigh, FreeCreditsComeOnceTheLowestBetCannotBePaid) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    PokerTable::Manager::CollectBet(PokerTable::Manager::GetCash() - 9);
    table.PlayPat("3c 4d 7h Ks 9c");
    EXPECT_EQ(PokerTable::Manager::GetCash(), 10004);
}

int HandsInPlay() { return static_cast<int>(DealingSystem::instance->GetAllHands().size()); }

void AwaitStacking(PokerTable& table) {
    table.driver.Until([] { return !DealingSystem::instance->drawButtonLocks.IsLocked(); }, "the stacking");
}

TEST(TavrinHigh, ADrawnAceSticksInEveryLaterHandAtEverySpeed) {
    for (const bool isInstant : {false, true}) {
        PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
        if (isInstant) PokerTable::Manager::SetGameSpeed(1, 0);
        table.BetFully();
        table.Deal("Ac Ad 5h 8s Jc");
        table.Hold({0, 1, 2});  // the third tap comes during the stacking
        AwaitStacking(table);
        table.Stack(0, "3c 4d 9h");
        table.Stack(1, "3c As 9h");
        table.Draw();

        ASSERT_EQ(HandsInPlay(), 19);
        const Card ace = table.CardOf("As");
        EXPECT_NE(*table.HandAt(0).GetCard(3), ace);
        int won = table.HandAt(0).GetWinnings() + table.HandAt(1).GetWinnings();
        for (int hand = 2; hand < 19; ++hand) {
            EXPECT_EQ(*table.HandAt(hand).GetCard(3), ace) << hand;
            EXPECT_GE(table.HandAt(hand).GetWinnings(), 15) << hand;
            won += table.HandAt(hand).GetWinnings();
        }
        EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), won);
    }
}

// The cards of every hand, after each of three rounds with the stack.
std::vector<std::array<int, cardsInHand>> CardsOfStacks(bool isInstant) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    PokerTable::Manager::SetGameSpeed(isInstant, 0.3f);
    engine::TheRandom().Seed(3);
    std::vector<std::array<int, cardsInHand>> cards;
    for (int round = 0; round < 3; ++round) {
        table.BetFully();
        table.Deal("Ac Ad 5h 8s Jc");
        table.Hold({0, 1});
        AwaitStacking(table);
        table.Draw();
        for (const Hand* hand : DealingSystem::instance->GetAllHands()) cards.push_back(hand->GetCodes());
    }
    return cards;
}

TEST(TavrinHigh, OneSeedGivesTheSameCardsAtTheSlowestAndTheInstantSpeed) {
    const auto slowly = CardsOfStacks(false);
    ASSERT_EQ(slowly.size(), 3u * 19);
    EXPECT_EQ(CardsOfStacks(true), slowly);
}

TEST(TavrinHigh, AThirdHeldCardLosesTheStackAfterOneWarning) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    table.BetFully();
    for (int round = 0; round < 2; ++round) {
        table.Deal("Ac Ad 5h 8s Jc");
        table.Hold({0, 1});
        AwaitStacking(table);
        table.Hold({4});
        EXPECT_EQ(table.HandAt(18).CountHeld(), 0) << "no aces are left in the bonus hands";
        table.driver.Until([] { return engine::Driver::Get<engine::Button>("PlayBar/Draw").IsAlive(); },
                           "DRAW");
        table.driver.DoubleTap("PlayBar/Draw");  // a double tap does not insist
        EXPECT_EQ(PokerTable::Manager::GetState(), GameStateType::WaitingForDraw);
        table.Draw();
        EXPECT_EQ(HandsInPlay(), 5);
    }

    table.Deal("Ac Ad Ah As Jc");
    EXPECT_EQ(HandsInPlay(), 5);
}

TEST(TavrinHigh, APlayerWhoLeavesKeepsTheStack) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    table.BetFully();
    table.Deal("8h Ac 8s Ad Jc");
    table.Leave();
    EXPECT_EQ(HandsInPlay(), 19);
}

TEST(TavrinHigh, ADoubleTapShowsTheBonusHands) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    table.driver.DoubleTap("ScrollButton");
    EXPECT_TRUE(PokerTable::IsShown("ScrollButton/BonusLabel"));
}

TEST(TavrinHigh, ThereIsNoStackWithoutTheBonusBet) {
    PokerTable table(PokerTable::Scene{"TavrinHigh_5H"});
    table.Bet(5);
    table.Deal("Ac Ad 5h 8s Jc");
    EXPECT_EQ(HandsInPlay(), 5);
}

}  // namespace
}  // namespace casino::poker
