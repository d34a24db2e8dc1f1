// Counts the results of Pastrel's twenty-five hands, in the colours of their indicators.
#pragma once

#include "poker/features/manyhands/KM100_WinIndicatorController.h"
#include "poker/games/pastrel/pastrel/PSLWheelColours.h"

namespace casino::poker {

class ComboPSL25WinIndicatorController : public KM100_WinIndicatorController {
protected:
    engine::Color GetResultColor(HandResultType result) const override {
        return PSLWheelColours::GetColour(result);
    }
};

using ComboPSL25DoubleWinIndicator = KM100_DoubleWinIndicator;

}  // namespace casino::poker
