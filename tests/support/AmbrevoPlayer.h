// Plays keno on boards with picks of their own: as many spots on each. Bets go in steps of 2, so an odd one
// is rounded up.
#pragma once

#include "support/KenoBoardsPlayer.h"

class AmbrevoPlayer : public KenoBoardsPlayer {
public:
    static bool FitsOpenScene();

    // The game has no forcing screen: draws are tried until one wins, and the generator is put back before
    // it.
    void Force(Win) override;

protected:
    void PlaceBet(int bet) override;
    void PickSpots(int count) override;
};
