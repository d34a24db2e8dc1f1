#include "poker/features/multipliers/NextGameMultipliers.h"

#include <algorithm>
#include <array>
#include <span>

namespace casino::poker {

namespace {

using enum HandResultType;

struct EarnedMultiplier {
    HandResultType result;
    int three;  // hands
    int five = three, ten = three;
};
using EarnedMultipliers = std::span<const EarnedMultiplier>;

// clang-format off
constexpr EarnedMultiplier earnedInJacks[]{
    {RoyalFlush, 2, 2, 7}, {StraightFlush, 2, 2, 7}, {FourOfAKind, 2, 3, 3},
    {FullHouse, 12}, {Flush, 11}, {Straight, 7}, {ThreeOfAKind, 4}, {TwoPair, 3}, {JacksOrBetter, 2}};
constexpr EarnedMultiplier earnedInBonus[]{
    {RoyalFlush, 2, 2, 4}, {StraightFlush, 2, 2, 4}, {FourOfAKind_AceKicker, 2, 2, 4}, {FourOfAKind_234Kicker, 2, 2, 4},
    {FourOfAKind_Aces, 2, 2, 4}, {FourOfAKind_234, 2, 2, 4}, {FourOfAKind_5ThruK, 2, 3, 3},
    {FullHouse, 12}, {Flush, 10}, {Straight, 8}, {ThreeOfAKind, 4}, {TwoPair, 3}, {JacksOrBetter, 2}};
constexpr EarnedMultiplier earnedInTripleDouble[]{
    {RoyalFlush, 2}, {StraightFlush, 2}, {FourOfAKind_AceKicker, 2}, {FourOfAKind_234Kicker, 2},
    {FourOfAKind_Aces, 2}, {FourOfAKind_234, 2}, {FourOfAKind_5ThruK, 2},
    {FullHouse, 12}, {Flush, 10}, {Straight, 8}, {ThreeOfAKind, 4}, {TwoPair, 3}, {JacksOrBetter, 2}};
constexpr EarnedMultiplier earnedInDeuces[]{
    {RoyalFlush_NoWild, 2, 2, 4}, {FourW, 2, 2, 4}, {RoyalFlush_Wild, 2, 2, 4}, {FiveK, 2, 3, 3},
    {StraightFlush, 12}, {FourOfAKind, 7}, {FullHouse, 5}, {Flush, 5}, {Straight, 3}, {ThreeOfAKind, 2}};
constexpr EarnedMultiplier earnedInDeucesBonus[]{
    {RoyalFlush_NoWild, 2}, {FourTwoPlusAce, 2}, {FourW, 2}, {RoyalFlush_Wild, 2},
    {FiveOfAKind_Aces, 2}, {FiveOfAKind_3Thru5, 2}, {FiveOfAKind_6ThruK, 2},
    {StraightFlush, 12}, {FourOfAKind, 7}, {FullHouse, 6}, {Flush, 4}, {Straight, 3}, {ThreeOfAKind, 2}};

// Where a game type or a family differs from those.
constexpr EarnedMultiplier flushInPlainBonus[]{{Flush, 11}};
constexpr EarnedMultiplier flushInF7SF0[]{{Flush, 9}};
constexpr EarnedMultiplier deucesInF10SF2[]{{FourTwoPlusAce, 3}, {FourW, 3}, {RoyalFlush_Wild, 3}};
// clang-format on

// The rows of a family: its exceptions, then its table.
std::array<EarnedMultipliers, 2> EarnedIn(GameFamily family) {
    using enum GameFamily;
    const EarnedMultipliers none;
    switch (GetGameType(family)) {
        case GameType::Jacks:
        case GameType::BonusDeluxe:
            return {none, earnedInJacks};
        case GameType::Bonus:
            return {flushInPlainBonus, earnedInBonus};
        case GameType::DoubleBonus:
        case GameType::DoubleDoubleBonus:
            return {none, earnedInBonus};
        case GameType::Deuces:
            return {none, earnedInDeuces};
        default:
            break;
    }
    if (family == F7SF0) return {flushInF7SF0, earnedInTripleDouble};
    if (family == F7SF1 || family == F7SF2 || family == F7SF3) return {none, earnedInTripleDouble};
    if (family == F10SF2) return {deucesInF10SF2, earnedInDeucesBonus};
    if (family == F10SF0 || family == F10SF1 || family == F10SF3) return {none, earnedInDeucesBonus};
    return {};
}

}  // namespace

int ZephrinMultiplier(GameFamily family, int handCount, HandResultType result) {
    for (const EarnedMultipliers rows : EarnedIn(family))
        if (const auto row = std::ranges::find(rows, result, &EarnedMultiplier::result); row != rows.end())
            return handCount == 10 ? row->ten : handCount == 5 ? row->five : row->three;
    return 1;
}

}  // namespace casino::poker
