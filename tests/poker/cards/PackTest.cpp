#include <array>

#include <gmock/gmock.h>

#include "engine/Log.h"
#include "engine/core/Random.h"
#include "poker/cards/EvaluationCode.h"
#include "poker/cards/Pack.h"

namespace casino::poker {
namespace {

using Value = Card::Value;
using Suit = Card::Suit;

TEST(Card, ConvertsToItsCodeAndBack) {
    for (int code = 0; code <= JOKER; ++code) EXPECT_EQ(Card(code).ToEval(), code);
    EXPECT_EQ(Card(13), Card(Value::Two, Suit::Clubs));
    EXPECT_EQ(Card(51), Card(Value::Ace, Suit::Diamonds));
    EXPECT_EQ(Card(51).ToEval(true), C_A);
    EXPECT_EQ(Card(Value::Joker, Suit::Hearts).ToEval(true), JOKER);
    EXPECT_EQ(Card(12).ToString(), "Ace of Spades");

    engine::log::Clear();
    EXPECT_EQ(Card(53), Card(Value::Ace, Suit::Clubs));
    EXPECT_TRUE(engine::log::Contains("Invalid Card EvalValue = 53"));
}

TEST(Card, RanksTheAceHighAndTheJokerHighest) {
    const auto Compare = [](Value value, Value other) { return Card(value, Suit::Clubs).Compare(other); };
    EXPECT_GT(Compare(Value::Ace, Value::King), 0);
    EXPECT_LT(Compare(Value::King, Value::Ace), 0);
    EXPECT_LT(Compare(Value::Two, Value::Ace), 0);
    EXPECT_GT(Compare(Value::Joker, Value::Joker), 0);
    EXPECT_LT(Compare(Value::Five, Value::Joker), 0);
    EXPECT_EQ(Compare(Value::Seven, Value::Seven), 0);
    EXPECT_TRUE(Card(C_T).IsRoyal());
    EXPECT_FALSE(Card(C_9).IsRoyal());
    EXPECT_FALSE(Card(JOKER).IsRoyal());
}

TEST(Card, NamesItsPicture) {
    EXPECT_EQ(GetSpriteName(Value::Two, Suit::Hearts, true), "TwoWildHearts");
    EXPECT_EQ(GetSpriteName(Value::Joker, Suit::Spades, true), "JokerWild");
    EXPECT_EQ(GetSpriteName(Value::None, Suit::Clubs, false), "Clubs");
}

TEST(Pack, DealsFromTheFrontAndRefillsAtTheBack) {
    Pack pack = Pack::Standard();
    pack.Cards[0].Hold();
    EXPECT_EQ(pack.Peek(2)[1], Card(Value::Two, Suit::Clubs));
    const Card ace = pack.Deal();
    EXPECT_EQ(ace, Card(Value::Ace, Suit::Clubs));
    EXPECT_FALSE(ace.IsHeld());
    pack.ReplaceCard(ace);
    EXPECT_EQ(pack.GetCardIndex(ace), 51);
}

TEST(Pack, NeverHoldsACardTwice) {
    Pack pack = Pack::Standard();
    const Card king(Value::King, Suit::Hearts);
    const Card found = pack.FindMatchingCard(king);
    const Card madeUp = pack.FindMatchingCard(king);
    EXPECT_EQ(madeUp, king);
    pack.ReplaceCard(madeUp);
    EXPECT_FALSE(pack.ContainsMatchingCard(Value::King, Suit::Hearts));
    pack.ReplaceCard(found);
    EXPECT_EQ(pack.Cards.size(), 52u);
    pack.RemoveSimilarCard(king);
    pack.RemoveCard(king);
    EXPECT_EQ(pack.Cards.size(), 51u);
}

TEST(Pack, ShufflesEveryCardToEveryPlaceAlike) {
    engine::TheRandom().Seed(1);
    constexpr int rounds = 26'000;
    std::array<std::array<int, cardsInPack>, cardsInPack> seen{};
    for (int round = 0; round < rounds; ++round) {
        Pack pack = Pack::Standard();
        pack.Shuffle();
        for (size_t place = 0; place < cardsInPack; ++place)
            ++seen[place][static_cast<size_t>(pack.Cards[place].ToEval())];
    }
    constexpr int tolerance = 120;  // more than five standard deviations
    for (const auto& place : seen)
        for (int count : place) EXPECT_NEAR(count, rounds / cardsInPack, tolerance);

    Pack empty;
    empty.Shuffle();
}

}  // namespace
}  // namespace casino::poker
