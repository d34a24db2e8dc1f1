#include <bit>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "foundation/Instance.h"
#include "poker/framework/PokerTable.h"
#include "poker/games/bonuses/hesparn/HesparnEvalManager.h"
#include "poker/games/bonuses/hesparn/HesparnManager.h"
#include "poker/paytables/CardSets.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {
namespace {

using enum HandResultType;

// The remaining places have magic cards.
MagicHand WithMagic(const std::vector<Card>& naturals) {
    const Card magic(JOKER);
    MagicHand hand{magic, magic, magic, magic, magic};
    std::ranges::copy(naturals, hand.begin());
    return hand;
}

TEST(MagicMapper, ChoosesTheCardsThatAPlayerExpects) {
    const struct {
        std::string_view naturals;
        HandResultType result;
        std::string_view mapped;
        bool areDeucesWild = false;
    } cases[]{
        {"3s 5s", FourOfAKind_234, "3c 3h 3d"},  {"Ks Kh Kc Kd", FourOfAKind, "As"},
        {"As Ah Ac Ad", FourOfAKind_Aces, "2s"}, {"2s 2h 2c 2d", FourW, "Ac", true},
        {"9s 9c 4h 4d", FullHouse, "9h"},        {"As 3h 4d", Straight, "2s 5c"},
        {"As 3h 4d", Straight, "5s 2c", true},   {"Js Qh Kd", Straight, "Td 9s"},
        {"Qh Kh", RoyalFlush, "Th Jh Ah"},       {"Ah 2h 9h Jh", Flush, "3h"},
    };
    for (const auto& [naturals, result, mapped, areDeucesWild] : cases)
        EXPECT_THAT(MapMagicCards(WithMagic(PokerTable::CardsOf(naturals)), result, areDeucesWild),
                    testing::ElementsAreArray(PokerTable::CardsOf(fmt::format("{} {}", naturals, mapped))))
            << naturals;

    MagicHand heldQueen = WithMagic(PokerTable::CardsOf("Qc Ah 4d 7s"));
    heldQueen[0].Hold();
    EXPECT_EQ(MapMagicCards(heldQueen, JacksOrBetter, false).back(), PokerTable::CardOf("Qs"));
}

class Hesparn : public testing::Test {
protected:
    void Choose(GameType type) {
        table.Choose(type);
        table.BetFully();
    }

    static void Force(int count) { HesparnManager::instance->debugNumberOfMagics.Force(count); }
    static int Credited() { return PokerTable::Manager::Ledger().Credited(); }

    PokerTable table{PokerTable::Scene{"Hesparn_3H"}};
};

TEST_F(Hesparn, MappedCardsAreFiveDifferentOnesAndPayWhatTheWildReadingDoes) {
    auto& evaluator = *Instance<HesparnEvalManager>();
    for (const Paytable* paytable : PokerTable::Offered()) {
        Choose(paytable->GetGameType());
        const WildSet wilds = AreDeucesWild(paytable->GetGameType()) ? deucesWild : noWilds;
        for (int count = 2; count <= 4; ++count)
            for (const CardSets::Kind& kind : CardSets::Of(52, HoldWorth::Suits::Alike).kinds[count]) {
                const auto naturals = CardSets::CardsOf(kind.example);
                MagicHand hand = WithMagic({naturals.begin(), naturals.begin() + count});
                const HandResultType wild = evaluator.WildResultOf(hand);
                if (wild == Nothing) continue;
                // No other result looks at the holds.
                const int holds = wild == ThreeOfAKind || wild == JacksOrBetter ? 1 << count : 1;
                for (int hold = 0; hold < holds; ++hold) {
                    for (int slot = 0; slot < count; ++slot)
                        hold >> slot & 1 ? hand[slot].Hold() : hand[slot].Unhold();
                    std::array<int, cardsInHand> codes;
                    std::ranges::transform(MapMagicCards(hand, wild, wilds.Cards() != 0), codes.begin(),
                                           [](const Card& card) { return card.ToEval(); });
                    const int pay = paytable->CalculateWinnings(evaluator.FindResult(codes, wilds), 5);
                    ASSERT_TRUE(std::popcount(WildSet(codes).Cards() & ~jokerWild.Cards()) == cardsInHand &&
                                pay >= paytable->CalculateWinnings(wild, 5))
                        << paytable->GetGameName() << testing::PrintToString(codes);
                }
            }
    }
}

TEST_F(Hesparn, EachHandTurnsItsMagicCardsIntoWhatItNeedsAlsoWhenTheDrawIsHurried) {
    for (int round = 0; round < 6; ++round) {
        const bool hurries = round % 2 == 1;
        PokerTable::Manager::SetGameSpeed(round / 2);
        table.BetFully();
        Force(2);
        table.Deal("Ks Kh 4c");
        EXPECT_FALSE(table.IsShown("Hand0/Result"));
        table.Hold({0, 4});
        EXPECT_EQ(table.HandAt(0).CountHeld(), 1);
        table.Stack(0, "Kd 7c");
        table.Stack(1, "Qs Ts");
        table.Stack(2, "3d 8h");
        table.PressDraw();
        if (hurries) table.PressDraw();
        table.Await(GameStateType::WaitingForDeal);
        EXPECT_EQ(Credited(), 125 + 4000 + 15);
    }
}

TEST_F(Hesparn, AHandHeldWholeIsPaidAtEverySpeedWithMagicOrWithout) {
    table.BetFully();
    for (int round = 0; round < 6; ++round) {
        PokerTable::Manager::SetGameSpeed(round / 2);
        Force(round % 2);
        EXPECT_EQ(table.PlayPat("9s 9h 4c 4d 9c"), 3 * 45);
    }
}

TEST_F(Hesparn, APlayerWhoHasLeftKeepsTheCardsThatGoWithTheMagicOne) {
    table.BetFully();
    Force(1);
    table.Deal("Ks 9h 4c 7d");
    for (const int hand : {0, 1, 2}) table.Stack(hand, "Kd Kh 2c");
    EXPECT_EQ(table.Leave(), 3 * 125);

    Force(1);
    table.Deal("5h 6h 7h 2c");
    for (const int hand : {0, 1, 2}) table.Stack(hand, "8h");
    EXPECT_EQ(table.Leave(), 3 * 250);

    table.Open();
    table.Choose(GameFamily::F4SF1);
    table.BetFully();
    Force(3);
    table.Deal("As Ac");
    EXPECT_EQ(table.Leave(), 3 * 2000) << "of three magic cards, the last becomes the kicker";
}

TEST_F(Hesparn, WithoutTheBonusThereIsNoMagicAndAStraightFlushPaysAsOneInDoubleBonus) {
    Choose(GameType::DoubleBonus);
    table.Bet(5);
    EXPECT_EQ(table.PlayPat("5s 6s 7s 8s 9s"), 3 * 250);
    Force(3);
    EXPECT_EQ(table.PlayPat("Ks 9h 4c 7d 2s"), 0) << "three magic cards would make a win of it";
}

TEST_F(Hesparn, ARoyalMadeOnTheDealIsPaidOnceOnEveryHandButNotOneWithADeuce) {
    Choose(GameType::Deuces);
    Force(2);
    table.PressDeal("Ts Js Qs");
    table.Await(GameStateType::WaitingForDeal);
    EXPECT_EQ(Credited(), 3 * 4000);
    EXPECT_THAT(table.HandAt(2).GetCodes(), testing::ElementsAreArray(CodesOf("Ts Js Qs Ks As")));

    Force(2);
    table.Deal("Ts Js 2h");
    table.Hold({0, 1, 2});
    table.Draw();
    EXPECT_EQ(Credited(), 3 * 125);
}

TEST_F(Hesparn, AfterMagicCardsAPlainHandIsPlainAgain) {
    table.BetFully();
    Force(3);
    table.Deal("Ks 9h 4c 7d 2s");
    table.Draw();
    EXPECT_GT(Credited(), 0);
    table.Bet(5);
    EXPECT_EQ(table.PlayPat("Ks 9h 4c 7d 2s"), 0);
}

}  // namespace
}  // namespace casino::poker
