// What earns Lindmere's wheel, what its two faces pay, and how often.
#pragma once

#include <array>

#include "foundation/RollUpDuration.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker::lindmere {

using BySegment = std::array<int, 8>;

// The segment of the first face that pays nothing, but gives a turn of the second.
inline constexpr int WheelRespinSegment = 0;
inline constexpr BySegment WheelSegmentValues{0, 188, 888, 388, 8888, 288, 1888, 688};
inline constexpr BySegment WheelRespinSegmentValues{8888, 388, 1888, 788, 18888, 588, 3888, 1388};

// The prizes do not grow with the hands, so with five the high ones come more often.
constexpr BySegment GetSegmentWeights(int hands, bool isRespin) {
    if (isRespin) return {10, 400, 50, 200, 2, 260, 18, 60};
    if (hands == 3) return {90, 310, 70, 160, 4, 250, 26, 90};
    return {200, 110, 160, 150, 14, 140, 76, 150};
}

constexpr int GetWinForSegment(int segment, bool isRespin) {
    return (isRespin ? WheelRespinSegmentValues : WheelSegmentValues).at(segment);
}

constexpr bool IsBonusEval(HandResultType result) {
    using enum HandResultType;
    return result == ThreeEights || result == FullHouseWithThreeEights || result == FourEights ||
           result == FiveEights;
}

// What the dealt hand must have: three of a kind or better, or a flush or better where deuces are wild.
constexpr bool DoesEvalAwardBonus(HandResultType result, bool areDeucesWild) {
    using enum HandResultType;
    if (result == Nothing) return false;
    if (areDeucesWild) return result != Straight && result != ThreeOfAKind && result != ThreeEights;
    return result != JacksOrBetter && result != TwoPair;
}

// In whole seconds.
inline int GetRollupDuration(int win) { return static_cast<int>(RollUpDuration(win)); }

}  // namespace casino::poker::lindmere
