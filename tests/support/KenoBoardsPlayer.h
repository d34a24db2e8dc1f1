// Plays keno on several boards that share their picks: the bet goes on every board.
#pragma once

#include "support/KenoPlayer.h"

class KenoBoardsPlayer : public KenoPlayer {
public:
    static bool FitsOpenScene();

protected:
    void PlaceBet(int bet) override;
};
