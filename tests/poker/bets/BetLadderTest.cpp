#include <string>

#include <gtest/gtest.h>

#include "poker/framework/bets/BasicBetLineHandBettingSystem.h"
#include "poker/framework/bets/ComplexBetHandBettingSystem.h"
#include "poker/framework/bets/InitialSplitBetBettingSystem.h"
#include "poker/framework/bets/SingleHandBettingSystem.h"

namespace casino::poker {
namespace {

template <class Model>
BetLadder LadderOf(int hands, int bonus = 0, const std::function<void(Model&)>& setUp = {}) {
    Model model;
    model.MaximumBetPerHand = 3;
    model.BonusBetPerHand = bonus;
    model.SetNumberOfHandsAvailable(hands);
    if (setUp) setUp(model);
    return model.Ladder();
}

// The initial bet and the bet after each press: 1 bet one, a all hands, m max, h hands, l lines, 5 bet five,
// t ten hands. A hand is its coins, then + for a bonus and ' for each coin of its side stake. After the
// hands, /5 is a fixed bonus of 5, and x2 two lines.
std::string Walk(const BetLadder& ladder, std::string_view presses) {
    const auto Text = [](const Bet& bet) {
        std::string text;
        for (const HandBet& hand : bet.hands)
            text += std::to_string(hand.coins) + (hand.bonus ? "+" : "") + std::string(hand.side, '\'');
        if (bet.fixedBonus > 0) text += "/" + std::to_string(bet.fixedBonus);
        return bet.lines > 1 ? text + "x" + std::to_string(bet.lines) : text;
    };
    Bet bet = ladder.InitialBet();
    std::string walk = Text(bet);
    for (const char press : presses) {
        bet = ladder.Step(betButtons.at(std::string_view("1amhl5t").find(press)), bet);
        walk += " " + Text(bet);
    }
    return walk;
}

TEST(BetLadder, OfTheSplitModelGoesRoundTheHands) {
    using Model = SplitBetBettingSystem;
    EXPECT_EQ(Walk(LadderOf<Model>(3), "111111111"), "100 110 111 211 221 222 322 332 333 333");
    EXPECT_EQ(Walk(LadderOf<Model>(3), "a1aaa"), "100 111 211 322 333 333");
    EXPECT_EQ(Walk(LadderOf<Model>(2, 5), "aaa111"), "10 11 22 33 3+3 3+3+ 3+3+");
    EXPECT_EQ(Walk(LadderOf<Model>(2, 5), "aaa1a"), "10 11 22 33 3+3 3+3+");
    const auto atOnce = [](Model& model) { model.BonusBetCanBeAppliedSeparately = false; };
    EXPECT_EQ(Walk(LadderOf<Model>(2, 5, atOnce), "aaa1"), "10 11 22 33 3+3+");
}

TEST(BetLadder, OfTheInitialSplitModelRaisesAllHandsOnceEachHasACoin) {
    using Model = InitialSplitBetBettingSystem;
    EXPECT_EQ(Walk(LadderOf<Model>(3), "11111"), "100 110 111 222 333 333");
    EXPECT_EQ(Walk(LadderOf<Model>(3), "1aa"), "100 110 111 222");
    EXPECT_EQ(Walk(LadderOf<Model>(1), "aa"), "1 2 3");

    const auto wraps = [](Model& model) { model.betOneAutoDeals = false; };
    EXPECT_EQ(Walk(LadderOf<Model>(2, 5, wraps), "111111ma"), "10 11 22 33 3+3 3+3+ 10 3+3+ 10");
    const auto wrapsToAll = [](Model& model) {
        model.betOneAutoDeals = false, model.betAllHandsBetAllOnReset = true;
    };
    EXPECT_EQ(Walk(LadderOf<Model>(2, 0, wrapsToAll), "mam1"), "10 33 11 33 10");
}

TEST(BetLadder, OfOneHandStartsAgainOnlyAfterABonus) {
    EXPECT_EQ(Walk(LadderOf<SingleHandBettingSystem>(1, 5), "1111"), "1 2 3 3+ 1");
    EXPECT_EQ(Walk(LadderOf<SingleHandBettingSystem>(1), "111"), "1 2 3 3");
}

TEST(BetLadder, OfTheHandModelsStepsTwoCounters) {
    EXPECT_EQ(Walk(LadderOf<BasicBetHandBettingSystem>(3, 5), "111h1hmh1"),
              "111 222 333 111 100 200 220 3+3+3+ 3+00 100");
    EXPECT_EQ(Walk(LadderOf<ComplexBetHandBettingSystem>(3, 1), "h11111"), "100 110 111 222 333 3+3+3+ 111");
}

TEST(BetLadder, OfALineGameMultipliesByTheLines) {
    const BetLadder ladder = LadderOf<BasicBetLineHandBettingSystem>(3);
    EXPECT_EQ(Walk(ladder, "l1h11ml"), "100 100x2 200x2 220x2 330x2 110x2 333x9 333");
    EXPECT_EQ(ladder.BetMax().Total(), 81);
}

TEST(BetLadder, CarriesASideStakeAboveTheMaximumOrAlongside) {
    BetLadder multiply = LadderOf<BasicBetHandBettingSystem>(2);
    multiply.sideMaximum = 2;
    EXPECT_EQ(Walk(multiply, "11111"), "11 22 33 3'3' 3''3'' 11");
    EXPECT_EQ(multiply.BetMax().Total(), 10);

    BetLadder dealBet = LadderOf<InitialSplitBetBettingSystem>(2);
    dealBet.sideMaximum = 3;
    dealBet.side = BetLadder::Side::Alongside;
    EXPECT_EQ(Walk(dealBet, "11a1"), "10 11 1'1' 2''2'' 3'''3'''");
}

TEST(BetLadder, StakesABonusForTheWholeGameOnlyOnFullHands) {
    BetLadder ladder = LadderOf<InitialSplitBetBettingSystem>(2);
    ladder.fixedBonuses = {5, 10, 15};
    EXPECT_EQ(Walk(ladder, "aaa1a11"), "10 11 22 33 33/5 33/10 33/15 33/15");
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    EXPECT_EQ(Walk(ladder, "m1"), "10 33/15 10");
    ladder.fixedBonusGoes = BetLadder::Fixed::ByOwnButtons;
    EXPECT_EQ(Walk(ladder, "aaa1m1"), "10 11 22 33 10 33/15 10");
    ladder.fixedBonusGoes = BetLadder::Fixed::WithTheHands;
    EXPECT_EQ(Walk(ladder, "aaa1"), "10 11 22 33/15 10");
}

TEST(BetLadder, LetsEachButtonAnswerForItself) {
    BetLadder ladder = LadderOf<InitialSplitBetBettingSystem>(2);
    ladder.whenFull.betAllHands = BetLadder::WhenFull::StartAgain;
    EXPECT_EQ(Walk(ladder, "m1a"), "10 33 33 10");
    EXPECT_TRUE(ladder.DealsWhenFull(BetButton::BetOne));
    EXPECT_FALSE(ladder.DealsWhenFull(BetButton::BetAllHands));

    EXPECT_EQ(Walk(LadderOf<InitialSplitBetBettingSystem>(1, 5), "555"), "1 3 3+ 3");
    BetLadder hands = LadderOf<BasicBetHandBettingSystem>(2, 5);
    hands.selectHandsRestarts = true;
    EXPECT_EQ(Walk(hands, "mh1h"), "11 3+3+ 10 20 22");
}

TEST(BetLadder, SelectsHandsInTens) {
    const struct {
        int hands, played, coins, bonus, playedAfter, total;
    } cases[] = {{100, 1, 2, 0, 10, 20}, {100, 14, 1, 0, 20, 20}, {100, 100, 2, 0, 1, 2},
                 {10, 10, 3, 2, 1, 1},   {25, 20, 2, 0, 10, 20},  {25, 25, 3, 2, 10, 10},
                 {5, 1, 1, 0, 1, 1}};
    for (const auto& [hands, played, coins, bonus, playedAfter, total] : cases) {
        const BetLadder ladder = LadderOf<BasicBetHandBettingSystem>(hands, 2);
        Bet bet = ladder.ZeroBet();
        std::fill_n(bet.hands.begin(), played, HandBet{coins, bonus});
        bet = ladder.Step(BetButton::SelectTenHands, bet);
        EXPECT_EQ(bet.HandsPlayed(), playedAfter) << played << " of " << hands;
        EXPECT_EQ(bet.Total(), total) << played << " of " << hands;
    }
}

TEST(BetLadder, SellsAFeatureOnlyWhenEveryHandHasItsBonus) {
    BetLadder ladder = LadderOf<SplitBetBettingSystem>(2, 5);
    EXPECT_FALSE(ladder.EveryHandHasBonus({{{3, 5}, {3, 0}}}));
    EXPECT_FALSE(ladder.EveryHandHasBonus({{{3, 5}, {}}}));
    EXPECT_TRUE(ladder.EveryHandHasBonus({{{3, 5}, {3, 5}}}));
    ladder.bonus = 0;
    ladder.fixedBonuses = {5, 10};
    EXPECT_FALSE(ladder.EveryHandHasBonus({{{3}, {3}}}));
    EXPECT_TRUE(ladder.EveryHandHasBonus({{{3}, {3}}, 1, 5}));
}

}  // namespace
}  // namespace casino::poker
