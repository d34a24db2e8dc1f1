// A bet whose every step has a clip of its own: NAME-low-2 when two hands have one credit each, NAME-high-4
// when all have four. The full bet has the table's bet-max sound.
#pragma once

#include <string>

#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

namespace casino::poker {

class SoundedBettingSystem : public InitialSplitBetBettingSystem {
protected:
    void Describe(engine::Fields& fields) override;
    void PlaySoundForBet(BetButton button) override;

private:
    std::string clips;  // the NAME
};

}  // namespace casino::poker
