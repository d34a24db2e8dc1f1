// How a board celebrates its hits, for each family of games: the colour of its border, and whether
// it sparkles.
#pragma once

#include <array>

namespace casino::keno {

struct BoardTables {
    // By picks - 1 and hits - 1: an index into the main board's border colours, 0 for hits that do not count.
    std::array<std::array<int, 10>, 10> border;
    // By picks - 1: the fewest hits that sparkle, 0 when none do.
    std::array<int, 10> sparkle;
};

// clang-format off
inline constexpr BoardTables classicBoardTables{
    .border = {{{0},
                {0, 1},
                {0, 1, 2},
                {0, 1, 2, 3},
                {0, 0, 1, 2, 3},
                {0, 0, 1, 2, 3, 4},
                {0, 0, 1, 2, 3, 4, 5},
                {0, 0, 0, 1, 2, 3, 4, 5},
                {0, 0, 0, 1, 2, 3, 4, 5, 6},
                {0, 0, 0, 0, 2, 3, 4, 5, 6, 7}}},
    .sparkle = {0, 0, 3, 4, 4, 5, 5, 6, 6, 7}};

inline constexpr BoardTables faldornBoardTables{
    .border = {{{0},
                {0, 1},
                {0, 1, 2},
                {0, 1, 2, 3},
                {0, 1, 2, 3, 4},
                {0, 0, 1, 2, 3, 4},
                {0, 0, 1, 2, 3, 4, 5},
                {0, 0, 1, 2, 3, 4, 5, 6},
                {0, 0, 0, 1, 2, 3, 4, 5, 6},
                {0, 0, 0, 1, 2, 3, 4, 5, 6, 7}}},
    .sparkle = {0, 2, 3, 4, 4, 5, 5, 6, 6, 6}};

inline constexpr BoardTables halvessaBoardTables{
    .border = {{{0},
                {0, 0},
                {0, 1, 2},
                {0, 1, 2, 3},
                {0, 0, 1, 2, 3},
                {0, 0, 1, 2, 3, 4},
                {0, 0, 1, 2, 3, 4, 5},
                {0, 0, 0, 1, 2, 3, 4, 5},
                {0, 0, 0, 1, 2, 3, 4, 5, 6},
                {0, 0, 0, 1, 2, 3, 4, 5, 6, 7}}},
    .sparkle = {0, 0, 3, 4, 4, 5, 6, 6, 6, 7}};
// clang-format on

}  // namespace casino::keno
