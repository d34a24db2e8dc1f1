// The place of a set of cards among all sets of its size, in dictionary order: {0, 1, 2, 3} is the first, and
// {0, 1, 2, 4} the next. Files that say something about every hand are kept in this order.
#pragma once

#include <algorithm>
#include <array>

#include "poker/cards/Choose.h"
#include "poker/cards/EvaluationCode.h"

namespace casino::poker {

// The cards are different numbers from 0 to 51, in any order.
template <std::size_t size>
constexpr int LexicographicRank(std::array<int, size> cards) {
    std::ranges::sort(cards);
    std::int64_t later = 0;
    for (std::size_t place = 0; place < size; ++place)
        later += choose[cardsInPack - 1 - cards[place]][size - place];
    return static_cast<int>(choose[cardsInPack][size] - 1 - later);
}

}  // namespace casino::poker
