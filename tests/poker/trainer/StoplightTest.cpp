#include <algorithm>
#include <numeric>
#include <random>
#include <set>
#include <vector>

#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/Codes.h"
#include "poker/cards/HandResults.h"
#include "poker/paytables/PaytableValues.h"
#include "poker/trainer/Stoplight.h"
#include "poker/trainer/StoplightBinding.h"

using namespace casino;
using namespace casino::poker;

namespace {

std::array<int, 5> Dealt(std::string_view text) {
    std::array<int, 5> hand;
    std::ranges::copy(CodesOf(text), hand.begin());
    return hand;
}

// Each table is the number of hands of every category in the whole deck, as the literature has them.
TEST(Classifier, SortsTheWholeDeck) {
    const struct {
        const Classifier& classifier;
        HandCounts counts;
    } cases[] = {
        {F0, {2062860, 337920, 123552, 54912, 10200, 5108, 3744, 624, 36, 4}},
        {F1, {2062860, 337920, 123552, 54912, 10200, 5108, 3744, 432, 144, 48, 36, 4}},
        {F4, {2062860, 337920, 123552, 54912, 10200, 5108, 3744, 432, 108, 36, 36, 12, 36, 4}},
        {F170, {2062860, 337920, 123552, 53632, 10200, 5108, 3624, 2024, 36, 4}},
        {F171, {2062860, 337920, 123552, 53632, 10200, 5108, 3624, 1656, 320, 48, 36, 4}},
        {F174, {2062860, 337920, 123552, 53632, 10200, 5108, 3624, 1656, 284, 36, 36, 12, 36, 4}},
        {F200, {1954560, 323840, 120120, 54912, 9600, 5108, 3744, 624, 36, 125812, 540, 60, 4}},
        {F201, {1954560, 323840, 120120, 54912, 9600, 5108, 3744, 432, 144, 48, 36, 125812, 540, 60, 4}},
        {F204,
         {1954560, 323840, 120120, 54912, 9600, 5108, 3744, 432, 108, 36, 36, 12, 36, 125812, 540, 60, 4}},
        {F9, {2119728, 355080, 62232, 14472, 12672, 31552, 2068, 624, 480, 48, 4}},
        {F10, {2119728, 355080, 62232, 14472, 12672, 31552, 2068, 416, 156, 52, 480, 44, 4, 4}},
        {F1810,
         {2119728, 355080, 62232, 14472, 12672, 31024, 528, 2068, 384, 32, 144, 12, 48, 4, 480, 44, 4, 4}},
        {F8, {2307672, 262956, 123552, 137280, 20532, 7804, 6552, 3120, 180, 20, 13, 4}},
    };
    for (const auto& [classifier, counts] : cases) EXPECT_EQ(classifier.Count(0, classifier.deck), counts);
}

// A game as its players know it: the framework evaluates the hands, the catalogue says what they pay.
struct Game {
    GameFamily family;

    GameType Type() const { return GetGameType(family); }
    int DeckSize() const { return Type() == GameType::JokerPoker ? 53 : 52; }
    // Some pay a prize of their own for four natural cards alike.
    double Prize() const { return engine::EnumName(family).starts_with("F18") ? 427.922 : 0; }

    // For a bet of five coins.
    double Pay(const std::array<int, 5>& cards) const {
        PCatNRV evaluator;
        const HandTally hand = evaluator.Count(cards, AreDeucesWild(Type()) ? deucesWild : noWilds);
        const bool isFlush = evaluator.Satisfies(hand, PCAT_FL);
        for (const PaytableValue& row : GetPaytable(family)) {
            const Category category = handResults[static_cast<int>(row.eval)].category;
            const bool isColourHand = category >= PCAT_VL_RedFlush && category <= PCAT_VL_BlackRoyalFlush;
            if ((isColourHand && isFlush) || !evaluator.Satisfies(hand, category)) continue;
            const bool winsPrize = Prize() > 0 && evaluator.evaluate(cards, noWilds, PCAT_4K);
            return (row.maxBonus != -1 ? row.maxBonus : 5 * row.betFactor) + (winsPrize ? Prize() : 0);
        }
        return 0;
    }
};

struct PaidHand {
    CardSet cards;
    double pay;
};

std::vector<PaidHand> AllPaidHands(const Game& game) {
    std::vector<PaidHand> result;
    std::array<int, 5> c;
    for (c[0] = 0; c[0] < game.DeckSize(); ++c[0])
        for (c[1] = 0; c[1] < c[0]; ++c[1])
            for (c[2] = 0; c[2] < c[1]; ++c[2])
                for (c[3] = 0; c[3] < c[2]; ++c[3])
                    for (c[4] = 0; c[4] < c[3]; ++c[4])
                        if (const double pay = game.Pay(c)) {
                            CardSet cards = 0;
                            for (const int code : c) cards |= CardOf(code);
                            result.push_back({cards, pay});
                        }
    return result;
}

class StoplightValues : public testing::TestWithParam<GameFamily> {};

TEST_P(StoplightValues, AgreeWithPlainEnumeration) {
    const Game game{GetParam()};
    const std::vector<PaidHand> paidHands = AllPaidHands(game);
    Stoplight* const stoplight = StoplightBinding::GetGame(game.family);
    ASSERT_TRUE(stoplight);

    std::vector<int> deck(game.DeckSize());
    std::iota(deck.begin(), deck.end(), 0);
    std::mt19937 random(1);
    for (int deal = 0; deal < 200; ++deal) {
        std::ranges::shuffle(deck, random);
        std::array<int, 5> hand;
        std::copy_n(deck.begin(), 5, hand.begin());
        stoplight->holdArray(hand);

        // Each final hand can be drawn from one hold alone: the dealt cards that are in it.
        std::array<double, holdCount> total{};
        for (const auto& [cards, pay] : paidHands) {
            int hold = 0;
            for (const int code : hand) hold = hold << 1 | (cards >> code & 1);
            total[hold] += pay;
        }
        for (int hold = 0; hold < holdCount; ++hold) {
            double draws = 1;
            for (int drawn = 1; drawn <= 5 - std::popcount(static_cast<unsigned>(hold)); ++drawn)
                draws = draws * (game.DeckSize() - 5 - drawn + 1) / drawn;
            ASSERT_NEAR(stoplight->EV[hold], total[hold] / draws, 1e-9)
                << "hold " << hold << " of deal " << deal;
        }
    }
}

// One game for each way to sort hands: plain, with Jorvask fours, with colour hands, deuces, joker.
INSTANTIATE_TEST_SUITE_P(Games, StoplightValues,
                         testing::Values(GameFamily::F7SF0, GameFamily::F171SF0, GameFamily::F204SF3,
                                         GameFamily::F1810SF0, GameFamily::F8SF0),
                         [](const auto& info) { return std::string(engine::EnumName(info.param)); });

TEST(Stoplight, KnowsWhatEachGamePays) {
    const char* const hands[] = {
        "3s 5h 8c Td Kc", "Js Jh 3c 5d 8s", "Qs Qh Tc Td 9s", "9s 9h 9c 3d 5s", "5s 6h 7c 8d 9s",
        "3s 5s 7s 9s Js", "3s 3h 3c Kd Ks", "7s 7h 7c 7d Ks", "4s 4h 4c 4d Ks", "4s 4h 4c 4d As",
        "As Ah Ac Ad Ks", "As Ah Ac Ad 3s", "5s 6s 7s 8s 9s", "Ts Js Qs Ks As", "3s 5c 7s 9c Jc",
        "5h 6d 7h 8d 9h", "Ts Jc Qs Kc As", "7s 7h 7c 4d 3s", "2s 7h 7c 8d Ks", "2s 2h Tc Jc Qc",
        "2s 2h 2c 7d 7s", "2s 4h 4c 4d 4s", "2s 2h 2c Ad As", "2s 2h 2c 2d Ks", "2s 2h 2c 2d As"};
    for (int i = 0; i < gameFamilyCount; ++i) {
        const Game game{static_cast<GameFamily>(i)};
        Stoplight* const stoplight = StoplightBinding::GetGame(game.family);
        if (!stoplight) continue;
        for (const char* text : hands) {
            const auto hand = Dealt(text);
            stoplight->holdArray(hand);
            EXPECT_NEAR(stoplight->EV.back(), game.Pay(hand), 0.001)
                << engine::EnumName(game.family) << ' ' << text;
        }
    }
}

TEST(Stoplight, PrefersJorvasksFourAndFivesInTripleDoubleBonus) {
    for (const GameFamily family : {GameFamily::F177SF1, GameFamily::F177SF2})
        EXPECT_EQ(StoplightBinding::GetGame(family)->holdArray(Dealt("9c 6h 4c 5s 5c"))[0b00111], greenLight);
}

TEST(Stoplight, LightsTheBestAndTheSecondBestHold) {
    Stoplight& jacks = *StoplightBinding::GetGame(GameFamily::F0SF0);
    std::array<int, holdCount> lamps;
    lamps.fill(redLight);

    lamps[0b11111] = greenLight;
    lamps[0b11110] = yellowLight;
    EXPECT_EQ(jacks.holdArray(Dealt("Ts Js Qs Ks As")), lamps);
    EXPECT_EQ(jacks.lastEV, 4000);
    EXPECT_DOUBLE_EQ(jacks.EV[0b11110], 625.0 / 47);

    // The king adds nothing to four sevens. Nor to three: 3 of 47 draws are as many as 69 of 1081.
    lamps.fill(redLight);
    lamps[0b11111] = lamps[0b11011] = greenLight;
    for (const int threeSevens : {0b11010, 0b11001, 0b10011, 0b01011})
        lamps[threeSevens] = lamps[threeSevens | 0b00100] = yellowLight;
    EXPECT_EQ(jacks.holdArray(Dealt("7s 7h Kd 7c 7d")), lamps);
}

TEST(Stoplight, LightsEverythingWhenNothingMatters) {
    const Stoplight::PayScale alike = [] {
        Stoplight::PayScale scale;
        scale.fill(5);
        return scale;
    }();
    Stoplight stoplight(F0, alike);
    for (const int lamp : stoplight.holdArray(Dealt("2s 7h Kd 9c 3d"))) EXPECT_EQ(lamp, greenLight);
}

TEST(Stoplight, StaysDarkForAnythingButFiveCardsOfTheDeck) {
    Stoplight& jacks = *StoplightBinding::GetGame(GameFamily::F0SF0);
    for (const char* hand : {"7s 7h Kd 7c .", "7s 7h Kd 7c *", "7s 7h Kd 7c 7s"})
        EXPECT_EQ(jacks.holdArray(Dealt(hand)), (std::array<int, holdCount>{})) << hand;
}

}  // namespace
