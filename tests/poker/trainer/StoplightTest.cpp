#include <algorithm>
#include <numeric>
#include <random>
#include <vector>

#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "poker/framework/CategoryEvaluator.h"
#include "poker/framework/Codes.h"
#include "poker/framework/HandResults.h"
#include "poker/paytables/PaytableValues.h"
#include "poker/trainer/Stoplight.h"
#include "poker/trainer/StoplightBinding.h"

using namespace casino;
using namespace casino::poker;

namespace {

std::array<int, 5> Dealt(std::string_view text) {
    std::array<int, 5> hand;
    std::ranges::copy(Hand(text), hand.begin());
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
    for (const auto& [classifier, counts] : cases)
        EXPECT_EQ(classifier.Count(0, classifier.deck), counts) << &counts - &cases[0].counts;
}

// Every final hand that pays, with its pay for a five-coin bet, as the games themselves evaluate it.
struct PaidHand {
    CardSet cards;
    double pay;
};

std::vector<PaidHand> PaidHands(GameFamily family, WildSet wilds, int deckSize, double prizeForNaturalFour) {
    PCatNRV evaluator;
    std::vector<PaidHand> result;
    std::array<int, 5> c;
    for (c[0] = 0; c[0] < deckSize; ++c[0])
        for (c[1] = 0; c[1] < c[0]; ++c[1])
            for (c[2] = 0; c[2] < c[1]; ++c[2])
                for (c[3] = 0; c[3] < c[2]; ++c[3])
                    for (c[4] = 0; c[4] < c[3]; ++c[4]) {
                        const HandTally hand = evaluator.Count(c, wilds);
                        const bool isFlush = evaluator.Holds(hand, PCAT_FL);
                        for (const PaytableValue& row : GetPaytable(family)) {
                            const Category category = handResults[static_cast<int>(row.eval)].category;
                            const bool isColourHand =
                                category >= PCAT_VL_RedFlush && category <= PCAT_VL_BlackRoyalFlush;
                            if ((isColourHand && isFlush) || !evaluator.Holds(hand, category)) continue;
                            double pay = row.maxBonus != -1 ? row.maxBonus : 5 * row.betFactor;
                            if (prizeForNaturalFour && evaluator.evaluate(c, noWilds, PCAT_4K))
                                pay += prizeForNaturalFour;
                            CardSet cards = 0;
                            for (const int code : c) cards |= CardOf(code);
                            result.push_back({cards, pay});
                            break;
                        }
                    }
    return result;
}

struct Kind {
    GameFamily family;
    WildSet wilds = noWilds;
    int deckSize = 52;
    double prizeForNaturalFour = 0;
};

class StoplightValues : public testing::TestWithParam<Kind> {};

TEST_P(StoplightValues, AgreeWithPlainEnumeration) {
    const auto [family, wilds, deckSize, prize] = GetParam();
    const std::vector<PaidHand> paidHands = PaidHands(family, wilds, deckSize, prize);
    Stoplight* const stoplight = StoplightBinding::GetGame(family);
    ASSERT_TRUE(stoplight);

    std::vector<int> deck(deckSize);
    std::iota(deck.begin(), deck.end(), 0);
    std::mt19937 random(static_cast<unsigned>(family));
    for (int deal = 0; deal < 200; ++deal) {
        std::ranges::shuffle(deck, random);
        if (deal % 4 == 0) std::ranges::partition(deck, [&](int code) { return wilds.Cards() >> code & 1; });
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
                draws = draws * (deckSize - 5 - drawn + 1) / drawn;
            ASSERT_NEAR(stoplight->EV[hold], total[hold] / draws, 1e-9)
                << "hold " << hold << " of deal " << deal;
        }
    }
}

constexpr Kind kinds[] = {
    {GameFamily::F7SF0},    // quads by rank and fifth card
    {GameFamily::F171SF0},  // the Jorvask four of a kind
    {GameFamily::F204SF3},  // colour hands
    {GameFamily::F1810SF0, deucesWild, 52, 427.922},
    {GameFamily::F8SF0, jokerWild, 53},
};
INSTANTIATE_TEST_SUITE_P(Kinds, StoplightValues, testing::ValuesIn(kinds),
                         [](const auto& info) { return std::string(engine::EnumName(info.param.family)); });

TEST(Stoplight, LightsTheBestAndTheSecondBestHold) {
    Stoplight& jacks = *StoplightBinding::GetGame(GameFamily::F0SF0);
    std::array<int, holdCount> lamps;
    lamps.fill(redLight);

    lamps[0b11111] = greenLight;
    lamps[0b11110] = yellowLight;
    EXPECT_EQ(jacks.holdArray(Dealt("Ts Js Qs Ks As")), lamps);
    EXPECT_EQ(jacks.lastEV, 4000);
    EXPECT_DOUBLE_EQ(jacks.EV[0b11110], 625.0 / 47);

    // The fifth card does not matter to four of a kind: two holds are best.
    lamps.fill(redLight);
    lamps[0b11111] = lamps[0b11011] = greenLight;
    for (const int three : {0b11010, 0b11001, 0b10011, 0b01011}) lamps[three] = yellowLight;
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
