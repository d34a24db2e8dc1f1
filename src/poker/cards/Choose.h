// In how many ways k cards can be taken out of n: choose[n][k], so choose[52][5] is 2,598,960.
//
// That also numbers the sets of one size, without gaps: a set of cards c0 < c1 < c2 has the place
// choose[c0][1] + choose[c1][2] + choose[c2][3].
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace casino::poker {

inline constexpr int handSize = 5, largestPack = 53;

inline constexpr auto choose = [] {
    std::array<std::array<std::int64_t, handSize + 1>, largestPack + 1> ways{};
    for (std::size_t cards = 0; cards < ways.size(); ++cards) {
        ways[cards][0] = 1;
        for (std::size_t taken = 1; taken <= handSize && cards > 0; ++taken)
            ways[cards][taken] = ways[cards - 1][taken - 1] + ways[cards - 1][taken];
    }
    return ways;
}();

}  // namespace casino::poker
