// The look of Zephrin's indicator for each result.
#pragma once

#include <span>

#include "foundation/catalogue/GameFamily.h"
#include "poker/cards/HandResultType.h"

namespace casino::poker {

// A row of a table of win indicators. The first one that fits counts.
struct WinIndicatorRow {
    HandResultType result;
    int number;  // 1 to 16
    GameType onlyIn = GameType::None;
};

std::span<const WinIndicatorRow> ZephrinWinIndicators();

}  // namespace casino::poker
