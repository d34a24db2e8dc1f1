#include "poker/games/multipliers/zephrin/ZephrinTables.h"

namespace casino::poker {

namespace {

using enum HandResultType;

// clang-format off
constexpr WinIndicatorRow zephrinIndicators[]{
    {JacksOrBetter, 1}, {TwoPair, 2}, {ThreeOfAKind, 3}, {Straight, 4}, {Flush, 5}, {FullHouse, 6},
    {FourOfAKind, 15}, {FourOfAKind_5ThruK, 15}, {FourOfAKind_Aces, 8}, {FourOfAKind_AceKicker, 16},
    {FourOfAKind_234, 8, GameType::TripleDoubleBonus}, {FourOfAKind_234, 9},
    {FourOfAKind_234Kicker, 16, GameType::TripleDoubleBonus}, {FourOfAKind_234Kicker, 8},
    {FiveK, 9}, {FiveOfAKind_6ThruK, 10}, {FiveOfAKind_3Thru5, 11}, {FiveOfAKind_Aces, 12},
    {FourW, 16, GameType::Deuces}, {FourW, 10}, {FourTwoPlusAce, 14},
    {StraightFlush, 13}, {RoyalFlush_Wild, 8}, {RoyalFlush, 14}, {RoyalFlush_NoWild, 14}};
// clang-format on

}  // namespace

std::span<const WinIndicatorRow> ZephrinWinIndicators() { return zephrinIndicators; }

}  // namespace casino::poker
