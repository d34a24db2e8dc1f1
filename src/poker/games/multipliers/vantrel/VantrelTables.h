// Vantrel's two tables: the streak of multipliers that a result starts, and the look of its indicator.
#pragma once

#include <vector>

#include "poker/games/multipliers/zephrin/ZephrinTables.h"

namespace casino::poker {

inline constexpr size_t longestStreak = 5;

// The multipliers in the order in which the next games play them; empty if the result starts no streak.
std::vector<int> VantrelStreak(GameFamily family, int handCount, HandResultType result);

std::span<const WinIndicatorRow> VantrelWinIndicators();

}  // namespace casino::poker
