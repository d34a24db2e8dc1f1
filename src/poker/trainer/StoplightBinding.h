// Finds the strategy trainer of a pay scale, for the games.
#pragma once

#include <array>
#include <optional>

#include "foundation/catalogue/GameFamily.h"
#include "poker/trainer/Stoplight.h"

namespace casino::poker {

class StoplightBinding {
public:
    // A new engine for the pay scale, kept until the next one is made; null when the scale has no trainer.
    static Stoplight* GetGame(GameFamily family);
    static bool HasStoplightFile(GameFamily family);

    // The lamp of each of the 32 holds of five cards, by evaluation code; all 0 when there is no trainer.
    static std::array<int, holdCount> CheckHand(GameFamily family, int cardA, int cardB, int cardC, int cardD,
                                                int cardE);

    // What the best hold returns on average for a five-coin bet; -1 when there is no trainer.
    static double GetEV(GameFamily family, int cardA, int cardB, int cardC, int cardD, int cardE);

private:
    struct ActiveStoplightGame {
        GameFamily gameFamily;
        Stoplight stoplight;
    };
    static inline std::optional<ActiveStoplightGame> activeStoplight;
};

}  // namespace casino::poker
