#include "poker/features/sounds/SharedClips.h"

namespace casino::poker {

int SharedClipOf(HandResultType result) {
    using enum HandResultType;
    // clang-format off
    switch (result) {
        case RoyalFlush: return 0;
        case StraightFlush: return 1;
        case FourW: case FourOfAKind_AceKicker: return 2;
        case FiveK: case FourOfAKind_234Kicker: case FiveDeuces: return 3;
        case FourOfAKind_Aces: return 4;
        case FourTwoPlusAce: case FourOfAKind_5ThruK: case FourOfAKind: return 6;
        case FullHouse: return 8;
        case Flush: return 9;
        case Straight: return 10;
        case FiveOfAKind_Aces: case ThreeOfAKind: return 11;
        case TwoPair: return 12;
        case JacksOrBetter: return 13;
        default: return 5;
    }
    // clang-format on
}

const std::vector<std::vector<HandResultType>>& ResultsByClip() {
    using enum HandResultType;
    static const std::vector<std::vector<HandResultType>> results{
        {RoyalFlush, RoyalFlush_NoWild},
        {FiveOfAKind_Aces, FiveK},
        {FourTwoPlusAce, FourW, RoyalFlush_Wild, FiveOfAKind_3Thru5, FiveOfAKind_6ThruK,
         FourOfAKind_AceKicker},
        {FiveDeuces},
        {StraightFlush},
        {FourOfAKind_234Kicker},
        {FourOfAKind_5ThruK},
        {FourOfAKind_Aces, FourOfAKind_234, FourOfAKind},
        {FullHouse},
        {Flush},
        {Straight},
        {ThreeOfAKind},
        {TwoPair},
        {JacksOrBetter}};
    return results;
}

}  // namespace casino::poker
