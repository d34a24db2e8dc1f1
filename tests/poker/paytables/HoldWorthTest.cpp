// The sums by kinds of hands, checked against drawing every card.
#include <gtest/gtest.h>

#include "poker/cards/Codes.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {
namespace {

using enum HandResultType;

HoldWorth WorthOf(GameFamily family, HoldWorth::Suits suits = HoldWorth::Suits::Alike) {
    return HoldWorth(GetPaytable(family), GetGameType(family), suits);
}

HoldWorth::Cards Five(std::span<const int> cards) { return cards.first<handSize>(); }

// Visits all ways to fill the hand with cards from `lowest` up that have not been seen.
void DrawAll(Codes& hand, size_t size, const Codes& seen, int packSize, const std::function<void()>& visit,
             int lowest = 0) {
    if (hand.size() == size) return visit();
    for (int card = lowest; card < packSize; ++card) {
        if (std::ranges::count(seen, card)) continue;
        hand.push_back(card);
        DrawAll(hand, size, seen, packSize, visit, card + 1);
        hand.pop_back();
    }
}

TEST(HoldWorth, KnowsTheBestHoldOfCardsInAnyOrder) {
    const HoldWorth worth = WorthOf(GameFamily::F0SF0);
    EXPECT_EQ(worth.Best(Five(CodesOf("Kh 4h Jh Th Qh"))).hold, 0b11101u)
        << "a flush is broken for the royal";
    EXPECT_EQ(worth.Best(Five(CodesOf("4d As 9h 4c 7s"))).hold, 0b01001u);
    EXPECT_EQ(worth.Best(Five(CodesOf("Kh 4h Jh Th Qh")), {CodesOf("Ah")[0], true}).hold, HoldWorth::holdAll);
    EXPECT_EQ(worth.Best(Five(CodesOf("Kh 4h Jh Th Qh")), {CodesOf("Ah")[0]}).worth, 4000);
    for (const char* wrong : {"Kh Kh Jh Th Qh", "* 4h Jh Th Qh", ". 4h Jh Th Qh"})
        EXPECT_THROW(worth.Of(Five(CodesOf(wrong))), std::invalid_argument) << wrong;
}

TEST(HoldWorth, WorthsAndChancesAreThoseOfEveryDraw) {
    const struct {
        GameFamily family;
        const char *dealt, *next;
        bool isGone;
    } cases[] = {{GameFamily::F4SF0, "Ah 3c As Kh Qh", ".", false},
                 {GameFamily::F9SF0, "9d 2c Td 5s 9h", "2h", false},
                 {GameFamily::F8SF0, "Ks * 4d Qs 4c", "Js", true},
                 {GameFamily::F114SF0, "Ah Ad Js Ac Jh", ".", false}};
    for (const auto& [family, text, nextText, isGone] : cases) {
        const HoldWorth worth = WorthOf(family);
        const Codes dealt = CodesOf(text), seen = CodesOf(std::string(text) + nextText);
        const HoldWorth::Next next{seen.back(), isGone};
        for (HoldWorth::Hold hold = 0; hold < HoldWorth::holdCount; ++hold) {
            if (std::popcount(hold) < 2) continue;
            SCOPED_TRACE(testing::Message() << text << ", hold " << hold);
            Codes hand;
            for (int slot = 0; slot < handSize; ++slot)
                if (hold >> slot & 1) hand.push_back(dealt[slot]);
            if (next.card != NULL_CARD && !isGone && hand.size() < handSize) hand.push_back(next.card);
            Chances counts;
            double draws = 0, pays = 0;
            DrawAll(hand, handSize, seen, worth.PackSize(), [&] {
                ++draws;
                ++counts[worth.ResultOf(Five(hand))];
            });
            const Chances chances = worth.ChancesOf(Five(dealt), hold, next);
            for (const HandResultType result : worth.Results()) {
                EXPECT_NEAR(chances[result], counts[result] / draws, 1e-12);
                pays += counts[result] * CalcWinnings(GetPaytable(family), 5, 1, result, {});
            }
            EXPECT_NEAR(worth.Of(Five(dealt), next)[hold], pays / draws, 1e-9);
        }
    }
}

TEST(HoldWorth, PaysMayAskForASixthCardOrForOneSuit) {
    const Codes dealt = CodesOf("Ah 3c As Kh Qh");
    HoldWorth six = WorthOf(GameFamily::F0SF0);
    six.SetPays(
        [](auto, std::span<const int> cards) {
            return std::ranges::count(cards, C_A, [](int card) { return card % ranksInSuit; });
        },
        6);
    EXPECT_NEAR(six.Of(Five(dealt))[0], 6 * 2.0 / 47, 1e-9);
    EXPECT_NEAR(six.Of(Five(dealt))[0b00011], 1 + 4 * 2.0 / 47, 1e-9);
    EXPECT_NEAR(six.Of(Five(dealt))[HoldWorth::holdAll], 2 + 2.0 / 47, 1e-9);

    HoldWorth hearts = WorthOf(GameFamily::F0SF0, HoldWorth::Suits::Distinct);
    hearts.SetPays([](auto, std::span<const int> cards) {
        return std::ranges::count(cards, C_HEART, [](int card) { return card / ranksInSuit; });
    });
    EXPECT_NEAR(hearts.Best(Five(dealt)).worth, 3 + 2 * 10.0 / 47, 1e-9);
}

TEST(HoldWorth, TheWalkMeetsEveryDealAndPlayersKnowHowOftenARoyalComes) {
    const HoldWorth worth = WorthOf(GameFamily::F0SF0);
    EXPECT_NEAR(worth.Average([](const HoldWorth::Deal& deal) { return deal.result == FullHouse; }),
                3744.0 / 2'598'960, 1e-12);
    EXPECT_NEAR(1 / worth.AverageChances()[RoyalFlush], 40'390.5, 0.1);
}

TEST(HoldWorth, HoldsForTheLongRunGiveUpPayForWhatAResultEarns) {
    HoldWorth worth = WorthOf(GameFamily::F0SF0);
    const auto longRun = [&](const Chances& chances) {
        double pay = 0;
        for (const PaytableValue& row : GetPaytable(GameFamily::F0SF0))
            pay += chances[row.eval] * CalcWinnings(GetPaytable(GameFamily::F0SF0), 5, 1, row.eval, {});
        return pay * (1 + 11 * chances[Flush]);
    };
    const double plain = longRun(worth.AverageChances()), best = HoldForTheLongRun(worth, longRun);
    EXPECT_GT(best, plain * 1.02);
    EXPECT_NEAR(longRun(worth.AverageChances()), best, 1e-9) << "worth has the pays that return this";
}

}  // namespace
}  // namespace casino::poker
