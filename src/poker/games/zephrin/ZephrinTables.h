// Zephrin's two tables: the multiplier that a result earns for the next game, and the look of its indicator.
#pragma once

#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// 1 where it earns none. Ten hands, five, and any other number have a column each.
int ZephrinMultiplier(GameFamily family, int handCount, HandResultType result);

// A row of a table of win indicators. The first one that fits holds.
struct WinIndicatorRow {
    HandResultType result;
    int number;  // 1 to 16
    GameType onlyIn = GameType::None;
};

std::span<const WinIndicatorRow> ZephrinWinIndicators();

}  // namespace casino::poker
