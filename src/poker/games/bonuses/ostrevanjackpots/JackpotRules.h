// The rules of the jackpot wheels: which results earn one, what stands on it, and how often each prize comes.
#pragma once

#include <algorithm>
#include <array>

#include "poker/features/bonus/BonusManager.h"

namespace casino::poker::jackpots {

// Four of a kind; where deuces are wild, four of them or a royal flush with one.
constexpr bool IsWheelResult(HandResultType result, GameType type) {
    return result == HandResultType::RoyalFlush_Wild || BonusManager::IsFourOfAKind(result, type);
}

// What the bonus bet adds to the pay of such a result. On average, the wheel alone gives back about 0.8 of
// the two credits that are bet on it.
constexpr int WheelResultBonus(HandResultType result, GameType type) {
    if (!IsWheelResult(result, type)) return 0;
    return AreDeucesWild(type) ? 450 : 500;
}

// The prizes, the jackpot first.
inline constexpr std::array winVals{20000, 4000, 2000, 1000, 800, 600, 500, 400, 300, 250, 125};
using Weights = std::array<int, winVals.size()>;

// clang-format off
inline constexpr std::array segmentValues{
    20000, 250, 600, 125, 1000, 300,  500, 250, 2000, 400,  125, 800, 300, 600, 250, 4000, 125, 2000, 400, 1000,
      250, 600, 125,  500, 300, 800,  400, 500,  250, 600,  125, 1000, 300, 500, 250, 4000, 125, 400, 800, 300,
      600, 250, 2000, 125, 500, 300, 1000, 400,  250, 800,  125, 600, 300, 4000, 250, 500, 125, 2000, 400, 300};

struct WeightTable {
    GameFamily family;
    Weights weights;
};

inline constexpr auto weightTables = [] {
    using enum GameFamily;
    return std::to_array<WeightTable>({
        {F0SF2,  {1, 5, 10, 20,  70, 300, 350, 400, 600, 800,  700}},
        {F0SF3,  {1, 5, 10, 20,  50, 300, 350, 400, 600, 800,  700}},
        {F0SF4,  {1, 5, 10, 20,  50, 250, 330, 400, 600, 800,  700}},
        {F0SF5,  {1, 5, 10, 20,  30, 240, 300, 450, 600, 800,  700}},
        {F2SF2,  {1, 5, 10, 20,  30, 240, 300, 350, 600, 800,  700}},
        {F2SF3,  {1, 5, 10, 20,  30, 240, 300, 350, 600, 800,  700}},
        {F2SF4,  {1, 5, 10, 20,  30, 220, 300, 350, 600, 800,  700}},
        {F1SF1,  {1, 5, 10, 20,  30, 200, 300, 400, 600, 800,  700}},
        {F1SF2,  {1, 5, 10, 20,  30, 200, 300, 400, 600, 800,  700}},
        {F3SF2,  {1, 5, 10, 20,  30, 200, 250, 350, 600, 800,  700}},
        {F3SF3,  {1, 5, 10, 20,  30, 200, 250, 350, 600, 800,  700}},
        {F3SF4,  {1, 5, 10, 20,  30, 250, 300, 350, 600, 800,  700}},
        {F4SF2,  {1, 5, 10, 20,  30, 200, 300, 400, 600, 800, 1000}},
        {F4SF3,  {1, 5, 10, 15,  25, 200, 300, 400, 600, 800,  800}},
        {F4SF4,  {1, 5, 10, 15,  25, 200, 300, 400, 600, 800,  800}},
        {F7SF1,  {1, 5, 10, 25, 100, 250, 300, 400, 600, 800,  700}},
        {F7SF2,  {1, 5, 10, 25, 100, 250, 300, 400, 600, 800,  700}},
        {F7SF3,  {1, 5, 10, 25,  80, 250, 300, 400, 600, 800,  700}},
        {F7SF4,  {1, 5, 10, 30, 225, 300, 350, 400, 600, 800,  700}},
        {F9SF3,  {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
        {F9SF5,  {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
        {F9SF6,  {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
        {F9SF7,  {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
        {F10SF2, {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
        {F10SF3, {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
        {F10SF4, {1, 5, 10, 20,  30, 200, 300, 350, 600, 800,  700}},
    });
}();
// clang-format on

// Null for a pay table that has no wheel.
constexpr const Weights* WeightsOf(GameFamily family) {
    const auto table = std::ranges::find(weightTables, family, &WeightTable::family);
    return table == weightTables.end() ? nullptr : &table->weights;
}

// The last segment with that prize in the first half of the wheel.
constexpr int GetSegmentIndex(int value) {
    int index = std::ssize(segmentValues) / 2 - 1;
    while (index > 0 && segmentValues[index] != value) --index;
    return index;
}

static_assert(std::ranges::all_of(winVals,
                                  [](int value) { return segmentValues[GetSegmentIndex(value)] == value; }));
// The wheel always stops on the same eleven segments. None of them may lie beside a high prize, or the wheel
// would narrowly miss one more often than by chance.
static_assert(std::ranges::none_of(winVals, [](int value) {
    constexpr size_t count = segmentValues.size();
    const size_t stop = GetSegmentIndex(value);
    return segmentValues[(stop + 1) % count] >= 2000 || segmentValues[(stop + count - 1) % count] >= 2000;
}));

}  // namespace casino::poker::jackpots
