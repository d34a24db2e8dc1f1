// How long it takes to count up a win, in keno and in poker.
#pragma once

#include <algorithm>
#include <utility>

namespace casino {

// In seconds. Thirty credits a second, and many times that for a larger win, so counting 5,001 takes less
// time than counting 5,000.
inline float RollUpDuration(int winnings) {
    // The largest win of each band, and how many times as fast it is counted.
    constexpr std::pair<int, float> bands[] = {{100, 1},     {300, 2},      {1'000, 5},   {5'000, 10},
                                               {10'000, 50}, {20'000, 100}, {50'000, 200}};
    const auto band = std::ranges::find_if(bands, [&](const auto& one) { return winnings <= one.first; });
    return static_cast<float>(winnings) / 30 / (band == std::end(bands) ? 1'000 : band->second);
}

}  // namespace casino
