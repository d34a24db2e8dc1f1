// What the whole system knows about each pay category, one row per result: its names, how it is tested for,
// which cards of the hand to light up, and how the hand is decorated.
#pragma once

#include <array>
#include <cstddef>
#include <string_view>

#include "poker/cards/Category.h"
#include "poker/cards/EvaluationCode.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// Which cards of a hand make up its result.
struct ResultCards {
    enum class Kind : uint8_t { None, All, Alike, TwoPairs, TwoPairsOrAlike };
    Kind kind = Kind::None;
    int count = 0;  // of cards alike, whose rank lies from lowest to highest
    int lowest = C_2;
    int highest = JOKER;
};

struct HandResult {
    HandResultType type;
    std::string_view name;   // in pay tables and guides
    std::string_view label;  // on the hand itself, where space is short
    Category category;
    ResultCards cards = {};
    int colour = -1;          // of the hand's indicator, as a number in its colour table; -1 is white
    bool unbeatable = false;  // no draw can better it
    std::string_view nameWithJoker = name;
};

inline constexpr std::array<HandResult, handResultCount> handResults = [] {
    using enum HandResultType;
    constexpr ResultCards noCards, allFive{ResultCards::Kind::All}, twoPairs{ResultCards::Kind::TwoPairs};
    constexpr ResultCards twoPairsOrJacks{ResultCards::Kind::TwoPairsOrAlike, 2, C_J};
    constexpr auto Alike = [](int count, int lowest = C_2, int highest = JOKER) {
        return ResultCards{ResultCards::Kind::Alike, count, lowest, highest};
    };
    constexpr int white = -1;
    constexpr bool unbeatable = true, beatable = false;

    return std::array<HandResult, handResultCount>{{
        {RoyalFlush, "Royal Flush", "Royal Flush", PCAT_RF, allFive, 2, unbeatable},
        {RoyalFlush_NoWild, "Royal Flush No Deuces", "Royal Flush no Deuces", PCAT_RF_NOWILD, allFive, 1,
         unbeatable, "Royal Flush No Wild"},
        {FourTwoPlusAce, "4 Deuces plus Ace", "4 Deuces Plus Ace", PCAT_42PlusA, allFive, 7},
        {FourW, "4 Deuces", "4 Deuces", PCAT_4W, Alike(4, C_2, C_2), 3},
        {RoyalFlush_Wild, "Royal Flush W/Deuces", "Royal Flush w/ Deuces", PCAT_RF_WILD, allFive, 2, beatable,
         "Royal Flush"},
        {FiveOfAKind_Aces, "5 Aces", "5 Aces", PCAT_5KA, allFive, 5},
        {FiveOfAKind_3Thru5, "5 3S,4S,5S", "5 3s to 5s", PCAT_5K3thru5, allFive, 6},
        {FiveOfAKind_6ThruK, "5 6S thru KS", "5 6s to Ks", PCAT_5K6thruK, allFive, 4},
        {FiveK_1Deuce, "5 of a Kind w/ 1 Deuce", "5K w/ 1 Deuce", PCAT_FiveK_1Deuce, noCards, 4},
        {FiveK, "5 of a Kind", "5 of a Kind", PCAT_5K, allFive, 4},
        {StraightFlush, "Straight Flush", "Straight Flush", PCAT_SF, allFive, 8},
        {FourOfAKind_Aces_BJ, "4 Aces + BJ", "4 Aces + BlackJack", PCAT_4K_Aces_BJ, noCards, 9},
        {FourOfAKind_234_BJ, "4 2S,3S,4S + BJ", "4 2s,3s,4s + BlackJack", PCAT_4K_234_BJ, noCards, 9},
        {FourOfAKind_BJ, "4 of a Kind + BJ", "4 of a Kind + BlackJack", PCAT_4K_BJ, noCards, 9},
        {FourOfAKind_Or_4Jacks, "4 Aces or 4 Jacks", "4 Aces or 4 Jacks", PCAT_4K_Aces_Or_4K_Jacks, noCards,
         9},
        {FourOfAKind_AceKicker, "4 Aces W/Any 2,3,4", "4 Aces w/ any 2,3,4", PCAT_4KAKick, allFive, 3},
        {FourOfAKind_234Kicker, "4 2S, 3S, 4S W/Ace,2,3,4", "4 2s,3s,4s w/Ace 2,3,4", PCAT_4K234Kick, allFive,
         1},
        {FourOfAKind_Aces, "4 Aces", "4 Aces", PCAT_4KAces, Alike(4, C_A), 5},
        {FourOfAKind_234, "4 2S, 3S, 4S", "4 2s,3s,4s", PCAT_4K234, Alike(4, C_2, C_4), 4},
        {FourOfAKind_5ThruK, "4 5S thru KS", "4 5s thru Ks", PCAT_4K5thruK, Alike(4, C_5, C_K), 9},
        {FourOfAKind_JQK, "4 JS,QS,KS", "4 Js,Qs,Ks", PCAT_4KJQK, Alike(4, C_J, C_K), 9},
        {FourOfAKind_2ThruT, "4 2S thru 10S", "4 2s thru 10s", PCAT_4K2thruT, Alike(4, C_2, C_T), 9},
        {FourOfAKind_Natural, "4 of a Kind Natural", "4K w/ no Deuces", PCAT_FourK_Natural, noCards, 9},
        {FourOfAKind_JV, "4 of a Kind JV", "4 of a kind", PCAT_4KJV, allFive, 9},
        {FourOfAKind_234JV, "4 2S, 3S, 4S Jorvask", "4 2s,3s,4s", PCAT_4K234JV, allFive, 9},
        {FourOfAKind_5ThruKJV, "4 5S thru KS Jorvask", "4 5s thru Ks", PCAT_4K5thruKJV, allFive, 9},
        {FourOfAKind, "4 of a Kind", "4 of a Kind", PCAT_4K, Alike(4), 9},
        {FullHouse, "Full House", "Full House", PCAT_FH, allFive, 10},
        {Flush, "Flush", "Flush", PCAT_FL, allFive, 11},
        {Straight, "Straight", "Straight", PCAT_ST, allFive, 12},
        {ThreeOfAKind, "3 of a Kind", "3 of a Kind", PCAT_3K, Alike(3), 13},
        {TwoPair, "2 Pair", "2 Pair", PCAT_2P, twoPairs, 14},
        {PairAces, "Pair Aces", "Pair of Aces", PCAT_PairA, Alike(2, C_A), 15},
        {QB, "Queens or Better", "Queens or Better", PCAT_QB, noCards, 15},
        {JacksOrBetterOr2Pair, "Jacks or Better\nor 2 Pair", "Jacks / 2 Pair", PCAT_JBOR2P, twoPairsOrJacks,
         15},
        {JacksOrBetter, "Jacks or Better", "Jacks or Better", PCAT_JB, Alike(2, C_J), 15},
        {Pair5ThruT, "Pair 5 thru T", "Pair of 5s Thru 10s", PCAT_Pair5thruT, Alike(2, C_5, C_T), 15},
        {FiveDeuces, "5 Deuces", "5 Deuces", PCAT_FiveDeuces, allFive, 4},
        {SixCards_RoyalFlush, "Six Card Royal Flush", "Six Card Royal Flush", PCAT_6C_RoyalFlush, noCards,
         white, unbeatable},
        {SixCards_RoyalFlush_NoWild, "6 Card Natural Royal Flush", "6 Card Natural Royal Flush",
         PCAT_6C_RoyalFlush_NoWild, noCards, white, unbeatable},
        {SixCards_RoyalFlush_Wild, "6 Card Royal Flush w/Deuces", "6 Card Royal Flush w/Deuces",
         PCAT_6C_RoyalFlush_Wild},
        {SixCards_StraightFlush, "Six Card Straight Flush", "Six Card Straight Flush", PCAT_6C_StraightFlush},
        {SixCards_FourW_wPair, "Four Deuces with a Pair", "Four Deuces with a Pair", PCAT_6C_FourW_wPair},
        {SixCards_FourOfAKind_wPair, "4 of a Kind with a Pair", "4 of a Kind with a Pair",
         PCAT_6C_FourOfAKind_wPair},
        {SixCards_SixOfAKind, "Six of a Kind", "Six of a Kind", PCAT_6C_SixOfAKind},
        {SixCards_TwoThreeOfAKinds, "Two 3 of a Kinds", "Two 3 of a Kinds", PCAT_6C_TwoThreeOfAKinds},
        {SixCards_Flush, "Six Card Flush", "Six Card Flush", PCAT_6C_Flush},
        {SixCards_Straight, "Six Card Straight", "Six Card Straight", PCAT_6C_Straight},
        {SixCards_ThreePairs, "3 Pair", "3 Pair", PCAT_6C_ThreePairs},
        {Velloran_RedRoyalFlush, "Red Royal Flush", "", PCAT_VL_RedRoyalFlush},
        {Velloran_RedStraightFlush, "Red Straight Flush", "", PCAT_VL_RedStraightFlush},
        {Velloran_RedFlush, "Red Flush", "", PCAT_VL_RedFlush},
        {Velloran_BlackRoyalFlush, "Black Royal Flush", "", PCAT_VL_BlackRoyalFlush},
        {Velloran_BlackStraightFlush, "Black Straight Flush", "", PCAT_VL_BlackStraightFlush},
        {Velloran_BlackFlush, "Black Flush", "", PCAT_VL_BlackFlush},
        {KingsOrBetter, "Kings or Better", "Kings or Better", PCAT_KB},
        {AcesOrBetter, "Aces or Better", "", PCAT_AB},
        {Nothing, "", "", PCAT_RF},
        {Stalbrin_FourKind5thruK_A, "Four 5s thru Ks + 1 Ace", "", PCAT_SBN_FourK5thruK_A},
        {Stalbrin_FourKind5thruK_K, "Four 5s thru Ks + 1 King", "", PCAT_SBN_FourK5thruK_K},
        {Stalbrin_FourKind5thruK_Q, "Four 5s thru Ks + 1 Queen", "", PCAT_SBN_FourK5thruK_Q},
        {Stalbrin_FourKind5thruK_J, "Four 5s thru Ks + 1 Jack", "", PCAT_SBN_FourK5thruK_J},
        {Stalbrin_Four234wJQK, "Four 234s + JQK", "", PCAT_SBN_Four234wJQK},
        {Stalbrin_FourAceswJQK, "Four Aces + JQK", "", PCAT_SBN_FourAwJQK},
        {Stalbrin_FullHouse_3A, "Full House w/ 3 Aces", "", PCAT_SBN_FullHouse_3A},
        {Stalbrin_FullHouse_3K, "Full House w/ 3 Kings", "", PCAT_SBN_FullHouse_3K},
        {Stalbrin_FullHouse_3Q, "Full House w/ 3 Queens", "", PCAT_SBN_FullHouse_3Q},
        {Stalbrin_FullHouse_3J, "Full House w/ 3 Jacks", "", PCAT_SBN_FullHouse_3J},
        {Stalbrin_FourKind_A, "Four of a kind w/ Ace", "", PCAT_SBN_FourK_A},
        {Stalbrin_FourKind_K, "Four of a kind w/ King", "", PCAT_SBN_FourK_K},
        {Stalbrin_FourKind_Q, "Four of a kind w/ Queen", "", PCAT_SBN_FourK_Q},
        {Stalbrin_FourKind_J, "Four of a kind w/ Jack", "", PCAT_SBN_FourK_J},
        {Stalbrin_FiveK_A, "Five Aces", "", PCAT_SBN_FiveK_A},
        {Stalbrin_FiveK_K, "Five Kings", "", PCAT_SBN_FiveK_K},
        {Stalbrin_FiveK_Q, "Five Queens", "", PCAT_SBN_FiveK_Q},
        {Stalbrin_FiveK_J, "Five Jacks", "", PCAT_SBN_FiveK_J},
        {Stalbrin_FourW_A, "Four Deuces with Ace", "", PCAT_SBN_FourW_A},
        {Stalbrin_FourW_K, "Four Deuces with King", "", PCAT_SBN_FourW_K},
        {Stalbrin_FourW_Q, "Four Deuces with Queen", "", PCAT_SBN_FourW_Q},
        {Stalbrin_FourW_J, "Four Deuces with Jack", "", PCAT_SBN_FourW_J},
        {Ulvarde_FiveAces, "Five Aces", "", PCAT_UVD_FiveAces},
        {Ulvarde_BabyRoyalFlush, "Baby Royal (9-K Suited)", "", PCAT_UVD_BabyRoyalFlush},
        {Ulvarde_Five234s, "Five 2s, 3s, 4s", "", PCAT_UVD_Five234s},
        {Ulvarde_Five5thruK, "Five 5 thru K", "", PCAT_UVD_Five5thruKs},
        {Ulvarde_BabyRoyalFlushNoDeuces, "Baby Royal No Deuces", "", PCAT_UVD_BabyRoyalFlushNoDeuces},
        {Stalbrin_Four234wJQKA, "Four 234s + JQKA", "", PCAT_SBN_Four234wJQKA},
        {Ibrandel_FourOfAKind_AceKicker, "4 Aces W/Any 2,3,4", "4 Aces w/ any 2,3,4", PCAT_4KAKick, noCards,
         white, unbeatable},
        {Ibrandel_RoyalFlush, "Royal Flush", "Royal Flush", PCAT_RF},
        {FourEights, "Four 8s", "", PCAT_FourEights},
        {FullHouseWithThreeEights, "Full House w/ Three 8s", "", PCAT_FullHouseWithThreeEights},
        {ThreeEights, "Three 8s", "", PCAT_ThreeEights},
        {FiveEights, "Five 8s", "", PCAT_FiveEights},
    }};
}();
static_assert([] {
    for (std::size_t index = 0; index < handResults.size(); ++index)
        if (handResults[index].type != static_cast<HandResultType>(index)) return false;
    return true;
}());

// Null for a number that is no result.
constexpr const HandResult* FindHandResult(HandResultType type) {
    const auto index = static_cast<std::size_t>(type);
    return index < handResults.size() ? &handResults[index] : nullptr;
}

// A royal flush without wild cards, under either of its names.
constexpr bool IsNaturalRoyal(HandResultType result) {
    return result == HandResultType::RoyalFlush || result == HandResultType::RoyalFlush_NoWild;
}

constexpr std::string_view GetHandName(HandResultType type, bool isJokerGame = false) {
    const HandResult* result = FindHandResult(type);
    if (!result) return "Null";
    return isJokerGame ? result->nameWithJoker : result->name;
}

}  // namespace casino::poker
