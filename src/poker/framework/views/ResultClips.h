// The house's sound for each result: the rarer the hand, the more is heard.
#pragma once

#include <string_view>

#include "poker/cards/HandResultType.h"

namespace casino::poker {

// From 0 for nothing and 1 for a pair up to 6 for a royal flush.
constexpr int ResultGrade(HandResultType result) {
    using enum HandResultType;
    switch (result) {
        case Nothing:
            return 0;
        case Pair5ThruT:
        case JacksOrBetter:
        case QB:
        case KingsOrBetter:
        case AcesOrBetter:
        case PairAces:
        case JacksOrBetterOr2Pair:
            return 1;
        case TwoPair:
        case ThreeOfAKind:
        case ThreeEights:
        case SixCards_ThreePairs:
            return 2;
        case Straight:
        case Flush:
        case SixCards_Straight:
        case SixCards_Flush:
        case Velloran_RedFlush:
        case Velloran_BlackFlush:
            return 3;
        case FullHouse:
        case FullHouseWithThreeEights:
        case SixCards_TwoThreeOfAKinds:
        case Stalbrin_FullHouse_3A:
        case Stalbrin_FullHouse_3K:
        case Stalbrin_FullHouse_3Q:
        case Stalbrin_FullHouse_3J:
            return 4;
        case RoyalFlush:
        case RoyalFlush_NoWild:
        case Ibrandel_RoyalFlush:
        case SixCards_RoyalFlush:
        case SixCards_RoyalFlush_NoWild:
        case FourW:
        case FourTwoPlusAce:
        case FiveDeuces:
        case FourOfAKind_AceKicker:
        case Ibrandel_FourOfAKind_AceKicker:
            return 6;
        default:
            return 5;
    }
}

constexpr std::string_view ResultClip(HandResultType result) {
    constexpr std::string_view clips[]{"hand-miss", "result-1", "result-2", "result-3",
                                       "result-4",  "result-5", "result-6"};
    return clips[ResultGrade(result)];
}

}  // namespace casino::poker
