#include <set>

#include <gtest/gtest.h>

#include "foundation/DefaultAnswer.h"
#include "poker/features/extrahands/ExtraHands.h"
#include "poker/features/wheel/PrizeWheel.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/wheels/cindreldeluxe/CindrelDeluxeRules.h"
#include "poker/paytables/HoldWorth.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {
namespace {

TEST(CindrelDeluxeRules, OnlyTheHighestRowOfTheLastKindReachedPays) {
    const auto win = [](int segment, std::vector<int> tallies) {
        const CindrelDeluxePreset& game = CindrelDeluxePresets()[segment];
        return game.WinAt(game.PayingRow(tallies));
    };
    for (const auto& [flushes, prize] : {std::pair{0, 100}, {9, 100}, {10, 200}, {15, 500}, {50, 1000}})
        EXPECT_EQ(win(1, {flushes}), prize);
    EXPECT_EQ(win(0, {9, 0}), 500);
    EXPECT_EQ(win(0, {9, 1}), 1000);
}

TEST(CindrelDeluxeRules, WhateverIsBetterThanAResultThatCountsCountsToo) {
    using enum HandResultType;
    const auto counts = [](int segment, HandResultType result) {
        return CindrelDeluxePresets()[segment].CategoryOf(result).has_value();
    };
    const int twoAces = 5, highClubs = 9, threeKings = 10;
    for (const auto result : {ThreeOfAKind, FullHouse, FourOfAKind, FourOfAKind_Aces, FourOfAKind_AceKicker})
        EXPECT_TRUE(counts(twoAces, result)) << static_cast<int>(result);
    for (const auto result : {ThreeOfAKind, Straight, Flush, RoyalFlush})
        EXPECT_TRUE(counts(highClubs, result)) << static_cast<int>(result);
    for (const auto result : {FullHouse, FourOfAKind, FourOfAKind_5ThruK})
        EXPECT_TRUE(counts(threeKings, result)) << static_cast<int>(result);
    for (const int segment : {twoAces, highClubs, threeKings})
        for (const auto result : {Nothing, JacksOrBetter, TwoPair}) EXPECT_FALSE(counts(segment, result));
}

TEST(CindrelDeluxe, TheDealEarnsTheWheel) {
    PokerTable table(PokerTable::Scene{"CindrelDeluxe_3H"});
    const auto bonusFor = [&](std::string_view cards) {
        table.Deal(cards);
        int bonus = table.Leave();
        for (int hand = 0; hand < 3; ++hand) bonus -= table.HandAt(hand).GetWinnings();
        return bonus;
    };
    table.Bet(5);
    EXPECT_EQ(bonusFor("Qs Qh Qc 4h 9c"), 0) << "without the bonus bet";
    table.BetFully();
    EXPECT_GT(bonusFor("Qs Qh Qc 4h 2c"), 0);
    EXPECT_EQ(bonusFor("Qs Js 3s 4s 9s"), 0);

    table.Choose(GameType::Deuces);
    table.BetFully();
    for (const char* cards : {"Qs Qh Qc 4h 9c", "Qs Qh Qc 2h 9c", "Qs 2d 2c 2h 5c", "Qs Qh 2c 9h 9c"})
        EXPECT_GT(bonusFor(cards), 0) << cards;
    for (const char* cards : {"Qs Qh 2c 4h 9c", "Qs Qh 2c 2h 9c"}) EXPECT_EQ(bonusFor(cards), 0) << cards;
}

TEST(CindrelDeluxe, ADoubleTapOnCollectOffersTheSpinWhichThenGoesByItself) {
    PokerTable table(PokerTable::Scene{"CindrelDeluxe_3H"});
    table.BetFully();
    table.Deal("Qs Qh Qc 4h 9c");
    table.Hold({0, 1, 2});
    table.PressDraw();
    table.driver.Until("PlayBar/Jam", engine::Is::Alive);
    table.driver.DoubleTap("PlayBar/Jam");
    table.driver.Wait(0.5);
    table.driver.Expect("PlayBar/Spin", engine::Is::Alive);
    table.driver.Until("PlayBar/Spin", engine::Is::Gone);
}

TEST(CindrelDeluxe, EverySegmentPlaysItsOwnGameWithoutWildCardsAndPaysByItsStars) {
    PokerTable table(PokerTable::Scene{"CindrelDeluxe_3H"});
    table.Choose(GameType::Deuces);
    PokerTable::Manager::SetGameSpeed(1, 0);
    const HoldWorth plain(GetPaytable(GameFamily::F0SF0), GameType::Jacks);
    const auto& wheel = engine::Driver::Get<PrizeWheel>("Feature/Wheel");

    for (std::set<int> played; played.size() < CindrelDeluxePresets().size();) {
        table.BetFully();
        table.Deal("Qs Qh Qc 4h 9c");
        table.PressDraw();
        int segment = 0;
        while (!table.IsShown("BonusAward")) {
            if (table.IsShown("WinLight")) segment = wheel.SegmentUnderPointer();
            DefaultAnswer::Give();
            table.driver.Frame(1);
        }
        SCOPED_TRACE(segment);
        played.insert(segment);
        const CindrelDeluxePreset& game = CindrelDeluxePresets()[segment];
        std::vector<int> tallies(game.categories.size());
        const auto hands = engine::Driver::Get<ExtraHands>(fmt::format("Panel{}", game.hands)).InPlay();
        ASSERT_EQ(std::ssize(hands), game.hands);
        for (const ExtraHand* hand : hands) {
            const auto cards = hand->GetCodes();
            for (size_t slot = 0; slot < game.held.size(); ++slot)
                EXPECT_EQ(cards[slot], game.held[slot].ToEval());
            const std::optional<size_t> category = game.CategoryOf(plain.ResultOf(HoldWorth::Cards(cards)));
            EXPECT_EQ(hand->Object().Need("Counted").IsActive(), category.has_value());
            if (category) ++tallies[*category];
        }
        table.Leave();
        EXPECT_EQ(PokerTable::Manager::GetGameSpecificWinnings(), game.WinAt(game.PayingRow(tallies)));
    }
}

TEST(CindrelDeluxe, TheBonusIsALastStepOfTheBet) {
    PokerTable table(PokerTable::Scene{"CindrelDeluxe_5H"});
    BettingSystem& bets = *BettingSystem::instance;
    table.Bet(5);
    const Bet next = bets.Ladder().BetOne(bets.GetBet());
    EXPECT_FALSE(bets.IsBonusBetActive());
    bets.SetBet(next);
    EXPECT_TRUE(bets.IsBonusBetActive());
    EXPECT_EQ(bets.GetTotalBet(), 30);
    EXPECT_EQ(bets.GetBetStep(), 9);
}

}  // namespace
}  // namespace casino::poker
