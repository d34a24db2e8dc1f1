#include <gtest/gtest.h>

#include "poker/framework/PokerTable.h"
#include "poker/games/cindreldeluxe/CindrelDeluxeRules.h"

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

    PaytableConfig::instance->LoadFamily(GameType::Deuces);
    table.driver.Wait(0.5);
    table.BetFully();
    for (const char* cards : {"Qs Qh Qc 4h 9c", "Qs Qh Qc 2h 9c", "Qs 2d 2c 2h 5c", "Qs Qh 2c 9h 9c"})
        EXPECT_GT(bonusFor(cards), 0) << cards;
    for (const char* cards : {"Qs Qh 2c 4h 9c", "Qs Qh 2c 2h 9c"}) EXPECT_EQ(bonusFor(cards), 0) << cards;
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
