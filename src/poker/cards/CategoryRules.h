// What each category asks of a hand: a dozen shapes with parameters make up all ninety. Only the evaluator
// reads this.
#pragma once

#include <array>
#include <cstddef>

#include "poker/cards/Category.h"
#include "poker/cards/HandTally.h"

namespace casino::poker::categories {

// What a category can ask of the hand as a whole.
enum HandTrait : unsigned {
    FiveCards = 1 << 0,  // how many cards the evaluator was given
    SixCards = 1 << 1,
    Complete = 1 << 2,  // every position holds a card
    Natural = 1 << 3,
    OneSuit = 1 << 4,
    AllBlack = 1 << 5,
    AllRed = 1 << 6,
    BlackJack = 1 << 7,  // among the cards
    NotFourJacks = 1 << 8,
    KnowsJorvask = 1 << 9,  // these two describe the evaluator
    KnowsAll = 1 << 10,
};

constexpr unsigned Five = FiveCards | Complete, Six = SixCards | Complete;
constexpr unsigned FiveOfAll = Five | KnowsAll, SixOfAll = Six | KnowsAll,
                   AnyFiveOfAll = FiveCards | KnowsAll;

enum class Shape : uint8_t {
    Never,
    Any,
    Straight,  // whose lowest natural card is one of ranks, and the highest one of others
    FiveAlike,
    FourAlike,          // with a card of another rank among others, if there are any
    FourDealt,          // wild cards do not help
    FourWithoutDeuces,  // a deuce is a two, but a joker stays wild
    FiveWithFourWithoutDeuces,
    FiveDeuces,
    FourWildsAndAce,
    Jorvask,
    FullHouse,  // whose three are one of ranks
    ThreeAlike,
    TwoPairs,
    Pair,
    TwoPairsOrPair,
    SixAlike,
    TwoThrees,
    ThreePairs,
    FourAndPair,
    FourWildsAndPair,
};

struct CategoryRule {
    Category category;
    unsigned needs;
    Shape shape;
    RankSet ranks = anyRank;
    RankSet others = 0;
    bool aimed = false;  // the group takes the wanted rank where it can, not the highest
};

constexpr RankSet A = Rank(C_A), K = Rank(C_K), Q = Rank(C_Q), J = Rank(C_J), Eight = Rank(C_8),
                  Wild = wildRank;
constexpr RankSet twoToFour = Ranks(C_2, C_4), fiveToKing = Ranks(C_5, C_K), jackUp = Ranks(C_J, C_A);
constexpr RankSet nineUp = Ranks(C_9, C_A) | Wild, tenUp = Ranks(C_T, C_A) | Wild;

constexpr std::array<CategoryRule, categoryCount> categoryRules = {{
    {PCAT_RF, Five | OneSuit, Shape::Straight, tenUp, tenUp},
    {PCAT_SF, Five | OneSuit, Shape::Straight, anyRank, anyRank},
    {PCAT_4KAKick, Five, Shape::FourAlike, A | Wild, twoToFour},
    {PCAT_4K234Kick, Five, Shape::FourAlike, twoToFour | Wild, twoToFour | A},
    {PCAT_4KAces, FiveCards, Shape::FourAlike, A | Wild},
    {PCAT_4K234, FiveCards, Shape::FourAlike, twoToFour | Wild},
    {PCAT_4K5thruK, FiveCards, Shape::FourAlike, fiveToKing | Wild},
    {PCAT_FH, Five, Shape::FullHouse},
    {PCAT_FL, FiveCards | OneSuit, Shape::Any},
    {PCAT_ST, FiveCards, Shape::Straight, anyRank, anyRank},
    {PCAT_3K, FiveCards, Shape::ThreeAlike},
    {PCAT_2P, FiveCards, Shape::TwoPairs},
    {PCAT_JB, FiveCards, Shape::Pair, jackUp},
    {PCAT_4K, FiveCards, Shape::FourAlike},
    {PCAT_4KJQK, FiveCards, Shape::FourAlike, J | Q | K | Wild},
    {PCAT_4K2thruT, FiveCards, Shape::FourAlike, Ranks(C_2, C_T) | Wild},
    {PCAT_4K234JV, Five | KnowsJorvask, Shape::Jorvask, twoToFour | Wild},
    {PCAT_JBOR2P, FiveCards, Shape::TwoPairsOrPair, jackUp},
    {PCAT_4K5thruKJV, Five | KnowsJorvask, Shape::Jorvask, fiveToKing | Wild},
    {PCAT_4W, FiveCards, Shape::FourAlike, Wild},
    {PCAT_5K, Five, Shape::FiveAlike},
    {PCAT_RF_NOWILD, Five | OneSuit | Natural, Shape::Straight, tenUp, tenUp},
    {PCAT_RF_WILD, Five | OneSuit, Shape::Straight, tenUp, tenUp},
    {PCAT_5KA, Five, Shape::FiveAlike, A},
    {PCAT_5K3thru5, Five, Shape::FiveAlike, Ranks(C_3, C_5)},
    {PCAT_5K6thruK, Five, Shape::FiveAlike, Ranks(C_6, C_K)},
    {PCAT_4KJV, Five | KnowsJorvask, Shape::Jorvask},
    {PCAT_42PlusA, Five, Shape::FourWildsAndAce},
    {PCAT_QB, FiveCards, Shape::Pair, Q | K | A},
    {PCAT_Pair5thruT, FiveCards, Shape::Pair, Ranks(C_5, C_T)},
    {PCAT_PairA, FiveCards, Shape::Pair, A},
    {PCAT_FourK_Natural, AnyFiveOfAll, Shape::FourWithoutDeuces},
    {PCAT_FiveK_1Deuce, FiveOfAll, Shape::FiveWithFourWithoutDeuces},
    {PCAT_4K_Aces_BJ, FiveCards | KnowsJorvask | BlackJack, Shape::FourAlike, A | Wild},
    {PCAT_4K_234_BJ, FiveCards | KnowsJorvask | BlackJack, Shape::FourAlike, twoToFour | Wild},
    {PCAT_4K_BJ, FiveCards | KnowsJorvask | BlackJack | NotFourJacks, Shape::FourAlike},
    {PCAT_4K_Aces_Or_4K_Jacks, FiveCards | KnowsJorvask, Shape::FourDealt, A | J},
    {PCAT_FiveDeuces, Five, Shape::FiveDeuces},
    {PCAT_6C_RoyalFlush, SixOfAll | OneSuit, Shape::Straight, nineUp, nineUp},
    {PCAT_6C_RoyalFlush_NoWild, SixOfAll | OneSuit | Natural, Shape::Straight, nineUp, nineUp},
    {PCAT_6C_FourOfAKind_wPair, SixCards | KnowsAll, Shape::FourAndPair},
    {PCAT_6C_TwoThreeOfAKinds, SixOfAll | Natural, Shape::TwoThrees},
    {PCAT_6C_Flush, SixOfAll | OneSuit, Shape::Any},
    {PCAT_6C_Straight, SixCards | KnowsAll, Shape::Straight, anyRank, anyRank},
    {PCAT_6C_ThreePairs, SixCards | KnowsAll, Shape::ThreePairs},
    {PCAT_6C_StraightFlush, SixOfAll | OneSuit, Shape::Straight, anyRank, anyRank},
    {PCAT_6C_FourW_wPair, SixOfAll, Shape::FourWildsAndPair},
    {PCAT_6C_SixOfAKind, SixOfAll, Shape::SixAlike},
    {PCAT_6C_RoyalFlush_Wild, SixOfAll | OneSuit, Shape::Straight, nineUp, nineUp},
    {PCAT_VL_RedFlush, FiveOfAll | AllRed, Shape::Any},
    {PCAT_VL_BlackFlush, FiveOfAll | AllBlack, Shape::Any},
    {PCAT_VL_RedStraightFlush, FiveOfAll | AllRed, Shape::Straight, anyRank, anyRank},
    {PCAT_VL_BlackStraightFlush, FiveOfAll | AllBlack, Shape::Straight, anyRank, anyRank},
    {PCAT_VL_RedRoyalFlush, FiveOfAll | AllRed, Shape::Straight, tenUp, tenUp},
    {PCAT_VL_BlackRoyalFlush, FiveOfAll | AllBlack, Shape::Straight, tenUp, tenUp},
    {PCAT_KB, AnyFiveOfAll, Shape::Pair, K | A},
    {PCAT_AB, AnyFiveOfAll, Shape::Pair, A},
    {PCAT_SBN_FourK5thruK_A, FiveOfAll, Shape::FourAlike, fiveToKing | Wild, A},
    {PCAT_SBN_FourK5thruK_K, FiveOfAll, Shape::FourAlike, fiveToKing | Wild, K},
    {PCAT_SBN_FourK5thruK_Q, FiveOfAll, Shape::FourAlike, fiveToKing | Wild, Q},
    {PCAT_SBN_FourK5thruK_J, FiveOfAll, Shape::FourAlike, fiveToKing | Wild, J},
    {PCAT_SBN_Four234wJQK, FiveOfAll, Shape::FourAlike, twoToFour | Wild, J | Q | K},
    {PCAT_SBN_FourAwJQK, FiveOfAll, Shape::FourAlike, A | Wild, J | Q | K},
    {PCAT_SBN_FullHouse_3A, FiveOfAll, Shape::FullHouse, A},
    {PCAT_SBN_FullHouse_3K, FiveOfAll, Shape::FullHouse, K},
    {PCAT_SBN_FullHouse_3Q, FiveOfAll, Shape::FullHouse, Q},
    {PCAT_SBN_FullHouse_3J, FiveOfAll, Shape::FullHouse, J},
    {PCAT_SBN_FourK_A, FiveOfAll, Shape::FourAlike, anyRank & ~A, A},
    {PCAT_SBN_FourK_K, FiveOfAll, Shape::FourAlike, anyRank & ~K, K},
    {PCAT_SBN_FourK_Q, FiveOfAll, Shape::FourAlike, anyRank & ~Q, Q},
    {PCAT_SBN_FourK_J, FiveOfAll, Shape::FourAlike, anyRank & ~J, J},
    {PCAT_SBN_FourW_A, AnyFiveOfAll, Shape::FourAlike, Wild, A},
    {PCAT_SBN_FourW_K, AnyFiveOfAll, Shape::FourAlike, Wild, K},
    {PCAT_SBN_FourW_Q, AnyFiveOfAll, Shape::FourAlike, Wild, Q},
    {PCAT_SBN_FourW_J, AnyFiveOfAll, Shape::FourAlike, Wild, J},
    {PCAT_SBN_FiveK_A, FiveOfAll, Shape::FiveAlike, A},
    {PCAT_SBN_FiveK_K, FiveOfAll, Shape::FiveAlike, K},
    {PCAT_SBN_FiveK_Q, FiveOfAll, Shape::FiveAlike, Q},
    {PCAT_SBN_FiveK_J, FiveOfAll, Shape::FiveAlike, J},
    {PCAT_UVD_FiveAces, FiveOfAll, Shape::FiveAlike, A},
    {PCAT_UVD_BabyRoyalFlush, FiveOfAll | OneSuit, Shape::Straight, Rank(C_9), K},
    {PCAT_UVD_Five234s, FiveOfAll, Shape::FiveAlike, twoToFour},
    {PCAT_UVD_Five5thruKs, FiveOfAll, Shape::FiveAlike, fiveToKing},
    {PCAT_FourToNaturalRoyalFlush, 0, Shape::Never},
    {PCAT_UVD_BabyRoyalFlushNoDeuces, FiveOfAll | OneSuit | Natural, Shape::Straight, Rank(C_9), K},
    {PCAT_SBN_Four234wJQKA, FiveOfAll, Shape::FourAlike, twoToFour | Wild, jackUp},
    {PCAT_FourEights, AnyFiveOfAll, Shape::FourAlike, Eight, 0, true},
    {PCAT_FullHouseWithThreeEights, FiveOfAll, Shape::FullHouse, Eight, 0, true},
    {PCAT_ThreeEights, AnyFiveOfAll, Shape::ThreeAlike, Eight, 0, true},
    {PCAT_FiveEights, FiveOfAll, Shape::FiveAlike, Eight},
}};
static_assert([] {
    for (std::size_t index = 0; index < categoryRules.size(); ++index)
        if (categoryRules[index].category != static_cast<Category>(index)) return false;
    return true;
}());

}  // namespace casino::poker::categories
