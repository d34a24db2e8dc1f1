// Plays keno on several cards: the same bet and the same number of spots on each of them.
#pragma once

#include "support/KenoPlayer.h"

class KenoCardsPlayer : public KenoPlayer {
public:
    static bool FitsOpenScene();

protected:
    void PlaceBet(int bet) override;
    void PickSpots(int count) override;
};
