// The rules of Elvastra's wheel: what a deal puts into a slice, and how likely each slice is.
#pragma once

#include <array>
#include <span>

namespace casino::poker::elvastra {

inline constexpr int sliceCount = 8;
// By slice; 0 for those that the player fills.
inline constexpr std::array<int, sliceCount> jackpots{0, 0, 4000, 0, 0, 0, 10000, 0};
inline constexpr std::array<int, sliceCount> weights{50, 50, 1, 50, 50, 50, 2, 50};
inline constexpr int highestSlice = 4000;

struct Earned {
    int value = 0;  // credits; 0 is no slice
    bool fillsAll = false;
    bool operator==(const Earned&) const = default;
};
// For five evaluation codes. No card is wild here, in any game type.
Earned pickSegmentAmount(std::span<const int, 5> dealt);

}  // namespace casino::poker::elvastra
