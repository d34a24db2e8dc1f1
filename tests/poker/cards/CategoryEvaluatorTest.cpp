#include <array>
#include <string>
#include <tuple>
#include <vector>

#include <gmock/gmock.h>

#include "engine/EnumName.h"
#include "engine/core/Random.h"
#include "poker/cards/Card.h"
#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/Codes.h"
#include "poker/cards/ReferenceEvaluator.h"

namespace casino::poker {
namespace {

Categories AllOf(CategoryEvaluator& evaluator, std::span<const int> codes, std::span<const int> wilds) {
    Categories held;
    const HandTally hand = evaluator.Count(codes, wilds);
    for (int category = 0; category < categoryCount; ++category)
        if (evaluator.Satisfies(hand, static_cast<Category>(category))) held.set(category);
    return held;
}

std::string Describe(std::span<const int> codes, const Categories& difference) {
    std::string text;
    for (int code : codes) text += code < 0 ? "empty, " : Card(code).ToString() + ", ";
    for (int category = 0; category < categoryCount; ++category)
        if (difference[category])
            text += std::string(engine::EnumName(static_cast<Category>(category))) + " ";
    return text;
}

TEST(CategoryEvaluator, AgreesWithTheReferenceOnEveryHand) {
    PCatNRV evaluator;
    struct {
        Category category;
        int hands;  // as in every poker book; better hands count as well
        int found = 0;
    } totals[] = {{PCAT_RF, 4},      {PCAT_SF, 40},      {PCAT_4K, 624},   {PCAT_FH, 3744},
                  {PCAT_FL, 5148},   {PCAT_ST, 10240},   {PCAT_3K, 59280}, {PCAT_2P, 127920},
                  {PCAT_JB, 423552}, {PCAT_4KAKick, 12}, {PCAT_5K, 0}};
    std::array<int, 5> codes;
    for (codes[0] = 4; codes[0] < cardsInPack; ++codes[0])
        for (codes[1] = 3; codes[1] < codes[0]; ++codes[1])
            for (codes[2] = 2; codes[2] < codes[1]; ++codes[2])
                for (codes[3] = 1; codes[3] < codes[2]; ++codes[3])
                    for (codes[4] = 0; codes[4] < codes[3]; ++codes[4]) {
                        const Categories held = AllOf(evaluator, codes, none);
                        const Categories expected = ReferenceFive({codes, none, true, true});
                        ASSERT_EQ(held, expected) << Describe(codes, held ^ expected);
                        for (auto& total : totals) total.found += held[static_cast<size_t>(total.category)];
                    }
    for (const auto& total : totals) EXPECT_EQ(total.found, total.hands) << engine::EnumName(total.category);
}

TEST(CategoryEvaluator, AgreesWithTheReferenceOnWildHands) {
    engine::Random random(1);
    PCatNRV games;
    PCat plain;
    PCatwithJV withJorvask;
    Categories known, knownWithJorvask, seen;
    // Only the games' own evaluator knows the categories after PCAT_FiveDeuces.
    for (int category = 0; category <= static_cast<int>(PCAT_FiveDeuces); ++category)
        knownWithJorvask.set(category);
    for (Category category : {PCAT_FourK_Natural, PCAT_FiveK_1Deuce})
        knownWithJorvask.reset(static_cast<size_t>(category));
    known = knownWithJorvask;
    for (Category category : {PCAT_4K234JV, PCAT_4K5thruKJV, PCAT_4KJV, PCAT_4K_Aces_BJ, PCAT_4K_234_BJ,
                              PCAT_4K_BJ, PCAT_4K_Aces_Or_4K_Jacks})
        known.reset(static_cast<size_t>(category));

    for (int round = 0; round < 150'000; ++round) {
        const Codes& wilds = round % 3 == 0 ? none : round % 3 == 1 ? deuces : joker;
        const Codes five = RandomHand(random, 5), six = RandomHand(random, 6);

        Categories held = AllOf(games, five, wilds), expected = ReferenceFive({five, wilds, true, true});
        ASSERT_EQ(held, expected) << Describe(five, held ^ expected);
        seen |= held;
        held = AllOf(games, six, wilds), expected = ReferenceSix({six, wilds, true, true});
        ASSERT_EQ(held, expected) << Describe(six, held ^ expected);
        seen |= held;

        // These two evaluators take a joker that is not wild for a two, and find five deuces by rank.
        const auto PlainReference = [&](bool naturalFives) {
            const ReferenceHand hand(five, wilds, false, naturalFives);
            Categories categories = ReferenceFive(hand);
            categories[static_cast<size_t>(PCAT_FiveDeuces)] = hand.complete && hand.FiveAlike() == C_2;
            return categories;
        };
        held = AllOf(plain, five, wilds), expected = PlainReference(false) & known;
        ASSERT_EQ(held, expected) << Describe(five, held ^ expected);
        held = AllOf(withJorvask, five, wilds), expected = PlainReference(true) & knownWithJorvask;
        ASSERT_EQ(held, expected) << Describe(five, held ^ expected);
    }
    const Categories never = ~seen;
    EXPECT_LE(never.count(), 2) << Describe({}, never);
}

TEST(CategoryEvaluator, HoldsWhatPlayersExpect) {
    struct {
        const char* hand;
        const Codes& wilds;
        std::vector<Category> held, missed;
    } cases[] = {
        {"As 2h 3s 4d 5c", none, {PCAT_ST}, {PCAT_SF}},
        {"As 2h 3s 4d 6c", none, {}, {PCAT_ST}},
        {"Qs Kh As 2d 3c", none, {}, {PCAT_ST}},
        {"As 2s 3s 4s 5s", none, {PCAT_SF}, {PCAT_RF}},
        {"Ts Js Qs Ks As",
         none,
         {PCAT_RF, PCAT_RF_NOWILD, PCAT_SF, PCAT_FL, PCAT_ST},
         {PCAT_UVD_BabyRoyalFlush}},
        {"Th Jh Qh Kh *", joker, {PCAT_RF, PCAT_RF_WILD}, {PCAT_RF_NOWILD}},
        {"9h Th Jh Qh *", joker, {PCAT_SF}, {PCAT_RF, PCAT_UVD_BabyRoyalFlush}},
        {"9s 9h 9c 9d *", none, {PCAT_5K}, {}},
        {"2s 2h 7c 7d Ks", deuces, {PCAT_4K, PCAT_FH, PCAT_SBN_FullHouse_3K}, {PCAT_5K}},
        {"2s 2h 2c 2d Ks",
         deuces,
         {PCAT_4W, PCAT_5K, PCAT_RF, PCAT_4KAKick},
         {PCAT_42PlusA, PCAT_JB, PCAT_RF_NOWILD}},
        {"7s 7h 7c 7d 2s", deuces, {PCAT_FourK_Natural, PCAT_FiveK_1Deuce}, {}},
        {"7s 7h 7c 7d Ks", deuces, {PCAT_FourK_Natural}, {PCAT_FiveK_1Deuce}},
        {"7s 7h 7c 2d 2s", deuces, {PCAT_5K}, {PCAT_FourK_Natural, PCAT_FiveK_1Deuce}},
        {"7s 7h 7c * Ks", joker, {PCAT_FourK_Natural}, {PCAT_FiveK_1Deuce}},
        {"2s 2h 2c 2d As", deuces, {PCAT_42PlusA}, {}},
        {"As Ah Ac Ad 3c", none, {PCAT_4KAKick, PCAT_4KAces}, {PCAT_4K234}},
        {"As Ah Ac Ad Kc", none, {PCAT_4KAces, PCAT_SBN_FourAwJQK}, {PCAT_4KAKick}},
        {"As Ah Ac Ad Jc", none, {PCAT_4K_Aces_BJ, PCAT_4K_BJ, PCAT_4K_Aces_Or_4K_Jacks}, {}},
        {"As Ah Ac Ad Jh", none, {PCAT_4K_Aces_Or_4K_Jacks}, {PCAT_4K_Aces_BJ, PCAT_4K_BJ}},
        {"Js Jh Jc Jd 7h", none, {PCAT_4K_Aces_Or_4K_Jacks, PCAT_4KJQK}, {PCAT_4K_BJ, PCAT_4K2thruT}},
        {"Js 9h 5c 3d *", joker, {PCAT_JB}, {PCAT_QB, PCAT_2P}},
        {"8s 8h Kc 2d 2h",
         deuces,
         {PCAT_FullHouseWithThreeEights, PCAT_FourEights, PCAT_ThreeEights},
         {PCAT_FiveEights}},
        {"4s 5c 6s 7c 8s",
         none,
         {PCAT_VL_BlackStraightFlush, PCAT_VL_BlackFlush},
         {PCAT_FL, PCAT_VL_RedFlush}},
        {"4h 9d 6h 7d 8h", none, {PCAT_VL_RedFlush}, {PCAT_VL_RedStraightFlush}},
        {"4s 9s 6s Ks .", none, {PCAT_FL}, {PCAT_VL_BlackFlush}},
        {"9s Ts Js Qs Ks As",
         none,
         {PCAT_6C_RoyalFlush, PCAT_6C_RoyalFlush_NoWild, PCAT_6C_Flush},
         {PCAT_FL}},
        {"9s Ts Js 2s Ks As",
         deuces,
         {PCAT_6C_RoyalFlush, PCAT_6C_RoyalFlush_Wild},
         {PCAT_6C_RoyalFlush_NoWild}},
        {"8h 9h Th Jh Qh Kh", none, {PCAT_6C_StraightFlush, PCAT_6C_Straight}, {PCAT_6C_RoyalFlush}},
        {"8s 8h 8c 8d Ks Kh", none, {PCAT_6C_FourOfAKind_wPair}, {PCAT_6C_ThreePairs}},
        {"2s 2h 7c 7d Ks Kh", deuces, {PCAT_6C_ThreePairs}, {PCAT_6C_FourOfAKind_wPair}},
        {"5s 5h 5c 9d 9s 9h", none, {PCAT_6C_TwoThreeOfAKinds}, {}},
        {"2s 2h 2c 2d Qs Qh", deuces, {PCAT_6C_FourW_wPair}, {PCAT_6C_SixOfAKind}},
        {"2s 2h 2c Qd Qs Qh", deuces, {PCAT_6C_SixOfAKind}, {PCAT_6C_FourW_wPair}},
        {"7s 7h 7d 5c", none, {}, {PCAT_3K}},  // too short a request
    };
    PCatNRV evaluator;
    for (const auto& [hand, wilds, held, missed] : cases) {
        for (Category category : held)
            EXPECT_TRUE(evaluator.evaluate(CodesOf(hand), wilds, category))
                << hand << engine::EnumName(category);
        for (Category category : missed)
            EXPECT_FALSE(evaluator.evaluate(CodesOf(hand), wilds, category))
                << hand << engine::EnumName(category);
        EXPECT_FALSE(evaluator.evaluate(CodesOf(hand), wilds, static_cast<Category>(categoryCount)));
    }
}

TEST(CategoryEvaluator, TellsWhichCardsMakeAJorvaskFour) {
    PCatNRV evaluator;
    const auto Outcome = [&](const char* hand, Category category) {
        const bool holds = evaluator.evaluate(CodesOf(hand), none, category);
        return std::tuple(holds, evaluator.getIsJV(), evaluator.getJVcard1(), evaluator.getJVcard2());
    };
    EXPECT_EQ(Outcome("7s 7h 7d 3c 4s", PCAT_4KJV), std::tuple(true, true, 3, 4));
    EXPECT_EQ(Outcome("7s 7h 7d 3c 4s", PCAT_4K), std::tuple(false, false, 3, 4));  // the cards stay
    EXPECT_EQ(Outcome("7s 7h 7d 3c 5s", PCAT_4KJV), std::tuple(false, false, -1, -1));
    EXPECT_EQ(Outcome("Ac 2s 2h As 2d", PCAT_4K234JV), std::tuple(true, true, 0, 3));
    EXPECT_EQ(Outcome("Js Jh Jd 5c 6s", PCAT_4KJV), std::tuple(false, false, -1, -1));
    EXPECT_EQ(Outcome("6s 6h 6d 6c Ks", PCAT_4K5thruKJV), std::tuple(true, false, -1, -1));
}

}  // namespace
}  // namespace casino::poker
