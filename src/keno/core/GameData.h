// The record of the current keno round, and of the last one until it is cleared.
#pragma once

#include "engine/Numbers.h"

namespace casino::keno {

struct GameData {
    int Credits = 0;  // before the round's bet was taken
    int Picks = 0;
    int Hits = 0;
    int Bet = 0;
    int Multiplier = 1;
    int RoundPayout = 0;  // the win so far, in variants whose round goes on after the first draw

    void SetMultiplier(float value) { Multiplier = engine::RoundToMoney(value); }
};

}  // namespace casino::keno
