// Finds the row of a pay table that pays a hand, for callers that ask by the million. Ranks alone decide it
// for nearly every hand, so the evaluator is asked once for each set of ranks.
#pragma once

#include <array>
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "poker/cards/CategoryEvaluator.h"
#include "poker/cards/Choose.h"

namespace casino::poker {

class RowFinder {
public:
    // The rows in their order, each given by what it asks for. A rank is wild as a whole or not at all, and
    // there are no Jorvask rows beside wild cards: with both, it would matter in which order the cards lie.
    RowFinder(std::vector<Category> rows, WildSet wilds);

    // The place of the first row that the cards satisfy; the number of rows when there is none.
    std::size_t Find(std::span<const int, handSize> cards);

private:
    std::uint8_t AskEvaluator(std::span<const int, handSize> cards);

    static constexpr int kindCount = 16;  // thirteen ranks, the black jack, the joker, and no card

    std::vector<Category> rows;
    WildSet wilds;
    PCatNRV evaluator;
    // The row for each combination of five kinds, by its place.
    std::array<std::uint8_t, choose[kindCount + handSize - 1][handSize]> known;
};

}  // namespace casino::poker
