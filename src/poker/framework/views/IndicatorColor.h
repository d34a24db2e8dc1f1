// The colour of each result, for games that tell the results of many hands apart by it.
#pragma once

#include <array>

#include "engine/draw/Geometry.h"
#include "poker/cards/HandResults.h"

namespace casino::poker {

class IndicatorColor {
public:
    static constexpr std::array<engine::Color, 16> colors{{
        {252, 0, 0},
        {48, 200, 172},
        {252, 136, 60},
        {152, 0, 188},
        {196, 196, 196},
        {252, 48, 132},
        {0, 252, 252},
        {0, 248, 0},
        {204, 0, 152},
        {252, 152, 152},
        {0, 0, 252},
        {0, 168, 0},
        {252, 0, 252},
        {252, 204, 28},
        {40, 172, 252},
        {168, 112, 252},
    }};

    // White for a result that has none.
    static constexpr engine::Color GetColor(HandResultType result) {
        const HandResult* row = FindHandResult(result);
        return row && row->colour >= 0 ? colors[row->colour] : engine::white;
    }
};

}  // namespace casino::poker
