#include "poker/framework/sound/WinClips.h"

#include <algorithm>

#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

using enum HandResultType;

// In the order of their clips.
constexpr HandResultType standardResults[]{RoyalFlush,
                                           StraightFlush,
                                           FourOfAKind_AceKicker,
                                           FourOfAKind_234Kicker,
                                           FourOfAKind_Aces,
                                           FourOfAKind_234,
                                           FourOfAKind_5ThruK,
                                           FourOfAKind,
                                           FullHouse,
                                           Flush,
                                           Straight,
                                           ThreeOfAKind,
                                           TwoPair,
                                           JacksOrBetter};
constexpr HandResultType deucesResults[]{RoyalFlush_NoWild, FourW,       RoyalFlush_Wild, FiveK,
                                         StraightFlush,     FourOfAKind, FullHouse,       Flush,
                                         Straight,          ThreeOfAKind};

// Deuces Wild Bonus divides the rows of Deuces Wild further.
HandResultType AmongDeuces(HandResultType result) {
    switch (result) {
        case FourTwoPlusAce:
            return FourW;
        case FiveOfAKind_Aces:
        case FiveOfAKind_3Thru5:
        case FiveOfAKind_6ThruK:
            return FiveK;
        default:
            return result;
    }
}

// A joker adds five of a kind, and asks more of a pair. A Jorvask four of a kind sounds like a natural one.
HandResultType AmongStandard(HandResultType result) {
    switch (result) {
        case RoyalFlush_NoWild:
        case RoyalFlush_Wild:
            return RoyalFlush;
        case FiveK:
            return StraightFlush;
        case KingsOrBetter:
        case AcesOrBetter:
            return JacksOrBetter;
        default:
            return NaturalOf(result);
    }
}

}  // namespace

int WinClipOf(HandResultType result, GameType type) {
    return AreDeucesWild(type) ? IndexIn(deucesResults, AmongDeuces(result))
                               : IndexIn(standardResults, AmongStandard(result));
}

int IndexIn(std::span<const HandResultType> results, HandResultType result) {
    const auto found = std::ranges::find(results, result);
    return found == results.end() ? -1 : static_cast<int>(found - results.begin());
}

int IndexIn(std::span<const std::vector<HandResultType>> lists, HandResultType result) {
    const auto hasResult = [result](const auto& list) { return IndexIn(list, result) >= 0; };
    const auto found = std::ranges::find_if(lists, hasResult);
    return found == lists.end() ? -1 : static_cast<int>(found - lists.begin());
}

}  // namespace casino::poker
