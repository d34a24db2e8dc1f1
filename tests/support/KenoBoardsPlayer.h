// Plays keno on several boards with one set of picks: the same bet on every board.
#pragma once

#include "support/KenoPlayer.h"

class KenoBoardsPlayer : public KenoPlayer {
public:
    static bool FitsOpenScene();

protected:
    void PlaceBet(int bet) override;
};
