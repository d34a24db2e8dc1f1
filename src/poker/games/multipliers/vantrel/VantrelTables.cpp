#include "poker/games/multipliers/vantrel/VantrelTables.h"

#include <algorithm>
#include <array>

#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

using enum GameFamily;
using enum HandResultType;

// The streak of the best results; the shorter ones are its first values.
using StreakLadder = std::array<int, longestStreak>;
constexpr StreakLadder notOffered{}, usual{2, 4, 8, 10, 12}, usualForTen{2, 3, 4, 8, 12};

struct FamilyLadders {
    GameFamily family;
    StreakLadder three, five, ten;  // hands
};

// clang-format off
constexpr FamilyLadders streakLadders[]{
    {F0SF1,    usual,             usual,             notOffered},
    {F0SF2,    notOffered,        notOffered,        {2, 3, 4, 7, 12}},
    {F0SF3,    usual,             usual,             usualForTen},
    {F0SF4,    usual,             usual,             notOffered},
    {F0SF5,    usual,             usual,             notOffered},
    {F2SF1,    {2, 5, 7, 11, 12}, {2, 5, 7, 11, 12}, notOffered},
    {F2SF2,    {2, 5, 8, 10, 12}, {2, 5, 8, 10, 12}, usualForTen},
    {F2SF3,    {2, 5, 8, 10, 12}, {2, 5, 8, 10, 12}, usualForTen},
    {F2SF4,    {2, 5, 8, 10, 12}, {2, 5, 8, 10, 12}, notOffered},
    {F1SF1,    usual,             usual,             usualForTen},
    {F1SF2,    usual,             usual,             usualForTen},
    {F3SF2,    {2, 4, 7, 11, 12}, {2, 4, 7, 11, 12}, usualForTen},
    {F3SF3,    usual,             usual,             usualForTen},
    {F3SF4,    usual,             usual,             notOffered},
    {F3SF7,    usual,             usual,             notOffered},
    {F4SF2,    usual,             usual,             usualForTen},
    {F4SF3,    usual,             usual,             usualForTen},
    {F4SF4,    usual,             usual,             notOffered},
    {F4SF5,    usual,             usual,             notOffered},
    {F7SF1,    usual,             usual,             usualForTen},
    {F7SF2,    usual,             usual,             usualForTen},
    {F7SF3,    usual,             usual,             notOffered},
    {F7SF4,    usual,             usual,             notOffered},
    {F9SF3,    {2, 4, 4, 10, 12}, {2, 4, 4, 10, 12}, usual},
    {F9SF4,    notOffered,        notOffered,        usual},
    {F9SF5,    {2, 4, 7, 10, 12}, {2, 4, 7, 10, 12}, usual},
    {F9SF6,    {2, 4, 5, 10, 12}, notOffered,        notOffered},
    {F9SF7,    usual,             usual,             notOffered},
    {F9SF300,  {2, 4, 4, 11, 12}, {2, 4, 4, 11, 12}, notOffered},
    {F10SF2,   {2, 4, 5, 10, 12}, {2, 4, 5, 10, 12}, {2, 4, 7, 10, 12}},
    {F10SF3,   {2, 4, 6, 10, 12}, {2, 4, 6, 10, 12}, usual},
    {F10SF300, usual,             usual,             notOffered},
    {F10SF4,   {2, 4, 6, 10, 12}, usual,             notOffered},
};

constexpr WinIndicatorRow vantrelIndicators[]{
    {JacksOrBetter, 1}, {TwoPair, 2}, {ThreeOfAKind, 3}, {Straight, 4}, {Flush, 5}, {FullHouse, 6},
    {FourOfAKind, 14}, {FourOfAKind_5ThruK, 16}, {FourOfAKind_234, 9}, {FourOfAKind_Aces, 13},
    {FourOfAKind_234Kicker, 16}, {FourOfAKind_AceKicker, 8},
    {FiveK, 9}, {FiveOfAKind_6ThruK, 9}, {FiveOfAKind_3Thru5, 11}, {FiveOfAKind_Aces, 13},
    {FourW, 16}, {FourTwoPlusAce, 12},
    {StraightFlush, 10}, {RoyalFlush_Wild, 15}, {RoyalFlush, 15}, {RoyalFlush_NoWild, 8}};
// clang-format on

// How many multipliers a result that pays has in its streak.
size_t StreakLength(GameType type, int handCount, HandResultType result) {
    switch (result) {
        case JacksOrBetter:
        case TwoPair:
            return 0;
        case ThreeOfAKind:
            return handCount == 10 ? 3 : 2;
        case Straight:
            return handCount != 10 && type == GameType::BonusDeluxe ? 2 : 3;
        case Flush:
            return 3;
        default:
            return longestStreak;
    }
}

}  // namespace

std::vector<int> VantrelStreak(GameFamily family, int handCount, HandResultType result) {
    const auto* row = std::ranges::find(streakLadders, family, &FamilyLadders::family);
    const auto pays = GetPaytable(family);
    if (row == std::end(streakLadders) || std::ranges::find(pays, result, &PaytableValue::eval) == pays.end())
        return {};
    const StreakLadder& ladder = handCount == 10 ? row->ten : handCount == 5 ? row->five : row->three;
    if (ladder == notOffered) return {};

    const GameType type = GetGameType(family);
    if (AreDeucesWild(type)) {
        if (result == ThreeOfAKind || result == Straight) return {};
        if (result == Flush || result == FullHouse || result == FourOfAKind) return {2, 2, 4};
        if (family == F10SF300 && handCount == 3 && result == FiveOfAKind_Aces) return {2, 4, 6, 10, 12};
    }
    return {ladder.begin(), ladder.begin() + StreakLength(type, handCount, result)};
}

std::span<const WinIndicatorRow> VantrelWinIndicators() { return vantrelIndicators; }

}  // namespace casino::poker
