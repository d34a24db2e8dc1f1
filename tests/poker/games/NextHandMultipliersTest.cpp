// Zephrin and Vantrel: what a win earns for the next games, and how that is kept.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/ui/Label.h"
#include "foundation/catalogue/PlayMode.h"
#include "poker/features/multipliers/NextGameMultipliers.h"
#include "poker/framework/PokerTable.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/framework/pays/PaytableConfig.h"
#include "poker/games/multipliers/vantrel/VantrelTables.h"
#include "support/CarriedEntry.h"

namespace casino::poker {
namespace {

class MultiplierTableGame : public PokerTable {
public:
    explicit MultiplierTableGame(std::string scene) : PokerTable(Scene{std::move(scene)}) {}

    static constexpr std::string_view fullHouse = "Ks Kh Kc 4h 4c", threeSevens = "7s 7h 7c 2h 9c",
                                      jacks = "Js Jh 4c 8d 9h", nothing = "2s 5h 7c 9d Kh";
};

TEST(Zephrin, EarnsByGameTypeFamilyAndHands) {
    using enum GameFamily;
    using enum HandResultType;
    const std::tuple<GameFamily, int, HandResultType, int> cases[]{
        {F0SF0, 3, RoyalFlush, 2}, {F2SF1, 10, RoyalFlush, 7}, {F0SF0, 5, FourOfAKind, 3},
        {F1SF0, 3, Flush, 11},     {F3SF2, 3, Flush, 10},      {F7SF0, 5, Flush, 9},
        {F7SF3, 5, Flush, 10},     {F7SF4, 5, Flush, 1},       {F9SF1, 10, FourW, 4},
        {F10SF2, 3, FourW, 3},     {F10SF3, 10, FourW, 2},     {F8SF0, 3, Flush, 1},
        {F0SF0, 3, Nothing, 1}};
    for (const auto& [family, hands, result, earned] : cases)
        EXPECT_EQ(ZephrinMultiplier(family, hands, result), earned)
            << engine::EnumName(family) << engine::EnumName(result);

    MultiplierTableGame game("Zephrin_3H");
    for (const Paytable* table : game.Offered())
        for (const PaytableValue& row : table->GetValues())
            EXPECT_GT(ZephrinMultiplier(table->family, 3, row.eval), 1) << table->Object().name;
}

TEST(Zephrin, AMultiplierIsEarnedWithTheBonusAndPlayedOnceAtAnyBet) {
    MultiplierTableGame game("Zephrin_3H");
    game.BetFully();
    EXPECT_EQ(game.PlayPat(game.fullHouse), 3 * 45);
    game.Bet(1);
    EXPECT_EQ(game.PlayPat(game.jacks), 3 * 12);
    EXPECT_EQ(game.PlayPat(game.jacks), 3);

    game.BetFully();
    game.PlayPat(game.threeSevens);
    game.PressDeal("Th Jh Qh Kh Ah");
    game.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(PokerTable::Manager::Ledger().Credited(), 3 * 4 * 4000);
    EXPECT_EQ(game.PlayPat(game.jacks), 3 * 2 * 5);
}

TEST(Zephrin, ASpentMultiplierIsDimmedUntilTheNextDeal) {
    MultiplierTableGame game("Zephrin_3H");
    game.BetFully();
    game.PlayPat(game.fullHouse);
    game.PlayPat(game.jacks);
    game.driver.Wait(0.3);
    const engine::SceneObject& badge = engine::Driver::Find("Hand2/Current");
    EXPECT_LT(badge.alpha, 0.7f);
    game.Deal(game.nothing);
    EXPECT_EQ(badge.alpha, 1);
}

TEST(Zephrin, AWaitingMultiplierIsDimmedWhileItsHandHasNoBet) {
    MultiplierTableGame game("Zephrin_3H");
    CarriedEntry{"Zephrin_3H"}.Set("12 12 12");
    game.Open();  // with a bet on the first hand
    game.driver.Wait(0.3);
    const engine::SceneObject& badge = engine::Driver::Find("Hand2/Waiting");
    EXPECT_LT(badge.alpha, 1);
    EXPECT_FALSE(game.IsShown("Hand2/NextTag"));
    game.Bet(1);
    game.driver.Wait(0.3);
    EXPECT_EQ(badge.alpha, 1);
    EXPECT_TRUE(game.IsShown("Hand2/NextTag"));
}

TEST(Zephrin, WhatWaitsStaysWithItsTableAndModeAndIsSpentOnlyByAWholeRound) {
    MultiplierTableGame game("Zephrin_3H");
    game.BetFully();
    game.PlayPat(game.fullHouse);
    EXPECT_EQ(CarriedEntry{"Zephrin_3H"}.Get(), "12 12 12");

    game.SetMode(GameMode::Training);
    EXPECT_EQ(game.PlayPat(game.jacks), 3 * 5);
    game.SetMode(GameMode::Tracking);
    game.Choose(GameFamily::F0SF1);
    EXPECT_EQ(game.PlayPat(game.jacks), 3 * 5);
    game.Choose(GameFamily::F0SF0);

    game.Deal(game.nothing);
    game.Open();
    game.BetFully();
    EXPECT_EQ(game.PlayPat(game.jacks), 3 * 12 * 5);
}

TEST(Vantrel, StreaksByFamilyHandsAndResult) {
    using enum GameFamily;
    using enum HandResultType;
    const std::tuple<GameFamily, int, HandResultType, std::vector<int>> cases[]{
        {F2SF1, 3, Straight, {2, 5}},
        {F2SF1, 3, Flush, {2, 5, 7}},
        {F0SF3, 10, ThreeOfAKind, {2, 3, 4}},
        {F9SF5, 5, FullHouse, {2, 2, 4}},
        {F9SF5, 5, FiveK, {2, 4, 7, 10, 12}},
        {F10SF300, 3, FiveOfAKind_Aces, {2, 4, 6, 10, 12}},
        {F0SF2, 3, FullHouse, {}},
        {F0SF1, 3, Nothing, {}}};
    for (const auto& [family, hands, result, streak] : cases)
        EXPECT_EQ(VantrelStreak(family, hands, result), streak)
            << engine::EnumName(family) << engine::EnumName(result);

    // Every table on offer has streaks, and none that has is left out.
    int streaks = 0;
    for (const int hands : {3, 5, 10}) {
        MultiplierTableGame game("Vantrel_" + std::to_string(hands) + "H");
        for (const Paytable* table : game.Offered()) {
            EXPECT_FALSE(VantrelStreak(table->family, hands, Flush).empty()) << table->Object().name;
            for (const PaytableValue& row : table->GetValues())
                streaks += !VantrelStreak(table->family, hands, row.eval).empty();
        }
    }
    EXPECT_EQ(streaks, 710);
}

TEST(Vantrel, AStreakPlaysInOrderWaitsAtALowerBetAndIsRaisedByAFurtherWin) {
    MultiplierTableGame game("Vantrel_3H");
    const CarriedEntry kept{"Vantrel_3H", "F0SF1"};
    game.BetFully();
    game.PlayPat(game.fullHouse);
    EXPECT_EQ(game.PlayPat(game.jacks), 15 * 2);
    EXPECT_EQ(kept.Get(), "4 8 10 12 1 4 8 10 12 1 4 8 10 12 1");

    game.Bet(1);
    game.Bet(5);
    EXPECT_TRUE(game.IsShown("Hand2/MaxBetTag"));
    EXPECT_EQ(game.PlayPat(game.threeSevens), 45);
    game.BetFully();
    EXPECT_EQ(game.PlayPat(game.threeSevens), 45 * 4);
    EXPECT_EQ(kept.Get(), "12 12 12 1 1 12 12 12 1 1 12 12 12 1 1");
    game.PlayPat(game.nothing);
    game.PlayPat(game.nothing);

    // On the last of them a win starts a new streak.
    EXPECT_EQ(game.PlayPat(game.threeSevens), 45 * 12);
    EXPECT_EQ(game.PlayPat(game.jacks), 15 * 2);
}

TEST(Vantrel, NothingPressedWhileTheDealIsLockedMovesAStreakTwiceOrLowersTheBet) {
    MultiplierTableGame game("Vantrel_3H");
    game.BetFully();
    game.PlayPat(game.fullHouse);
    game.PressDeal(game.jacks);
    for (const char* name : {"PlayBar/Deal", "BetMax", "BetOne"})
        if (auto& button = engine::Driver::Get<engine::Button>(name); button.IsAlive()) button.Click();
    game.Await(GameStateType::WaitingForDraw);
    game.driver.Wait(0.5);
    EXPECT_EQ(BettingSystem::instance->GetTotalBet(), 30);
    EXPECT_EQ(DealingSystem::instance->GetHandMultiplier(0), 2);
    game.Hold({0, 1, 2, 3, 4});
    game.Draw();
    EXPECT_TRUE(CarriedEntry({"Vantrel_3H", "F0SF1"}).Get().starts_with("4 8 10 12 1"));
}

TEST(Vantrel, NoMultiplierCrossesToAnotherModeOrTable) {
    MultiplierTableGame game("Vantrel_3H");
    CarriedEntry{"Vantrel_3H", "F0SF1"}.Set("8 4 1 1 1 1 1 1 1 1 1 1 1 1 1");
    game.Open();
    game.BetFully();
    EXPECT_EQ(game.PlayPat(game.jacks), 5 * (8 + 1 + 1));

    game.SetMode(GameMode::Training);
    EXPECT_EQ(DealingSystem::instance->GetHandMultiplier(0), 1);
    EXPECT_EQ(game.PlayPat(game.fullHouse), 3 * 45);
    game.SetMode(GameMode::Tracking);
    EXPECT_EQ(game.PlayPat(game.jacks), 5 * (4 + 1 + 1));

    game.Choose(GameFamily::F1SF1);
    EXPECT_EQ(DealingSystem::instance->GetHandMultiplier(0), 1);
    game.PlayPat(game.threeSevens);
    EXPECT_EQ(game.PlayPat(game.jacks), 15 * 2);
}

TEST(Vantrel, TheBetButtonAddsHandsThenCoinsThenTheBonus) {
    MultiplierTableGame game("Vantrel_3H");
    EXPECT_THAT(game.TotalsAfter(BetButton::BetOne, 8), testing::ElementsAre(2, 3, 6, 9, 12, 15, 30, 3));
}

}  // namespace
}  // namespace casino::poker
