// Plays keno on boards with picks of their own: the same number of spots on each. Bets go in steps of 2, so
// an odd one is rounded up.
#pragma once

#include "support/KenoBoardsPlayer.h"

class AmbrevoPlayer : public KenoBoardsPlayer {
public:
    static bool FitsOpenScene();

    // The game has no forcing screen: draws are tried until one wins, and the random generator is put back to
    // where it was before that one.
    void Force(Win) override;

protected:
    void PlaceBet(int bet) override;
    void PickSpots(int count) override;
};
