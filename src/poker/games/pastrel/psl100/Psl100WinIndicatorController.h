// Counts the results of Pastrel's hundred hands, in colours of its own; the small hands take the same.
#pragma once

#include "poker/features/manyhands/KM100HandInterface.h"
#include "poker/features/manyhands/KM100_WinIndicatorController.h"
#include "poker/games/pastrel/pastrel/PSLAudioManager.h"
#include "poker/games/pastrel/pastrel/PSLSeePays.h"
#include "poker/games/pastrel/psl25/ComboPSL25Screen.h"

namespace casino::poker {

class Psl100WinIndicatorController : public KM100_WinIndicatorController {
public:
    // White, and a logged error, for a result that has none.
    static engine::Color GetWinColor(HandResultType result);

protected:
    engine::Color GetResultColor(HandResultType result) const override { return GetWinColor(result); }
};

class PSL100_HandInterface : public KM100HandInterface {
protected:
    engine::Color GetResultColor(HandResultType result) const override {
        return Psl100WinIndicatorController::GetWinColor(result);
    }
};

// The rest of its screen is the same as in other Pastrel games.
using PSL100AudioManager = PSLAudioManager;
using PSL100ScreenInterface = ComboPSL25Screen;
using PSL100SeePays = PSLSeePays;

}  // namespace casino::poker
