// Vantrel's two tables: the streak that a result starts, and the look of its indicator.
#pragma once

#include <vector>

#include "poker/games/multipliers/zephrin/ZephrinTables.h"

namespace casino::poker {

inline constexpr size_t longestStreak = 5;

// In the order in which the next games play them; empty where the result starts none.
std::vector<int> VantrelStreak(GameFamily family, int handCount, HandResultType result);

std::span<const WinIndicatorRow> VantrelWinIndicators();

}  // namespace casino::poker
