// Plays a game whose feature makes some holds worth more than their cards. One function says which hold of a
// deal is best and what it is worth, for play and for the return.
#pragma once

#include "support/PokerPlayer.h"

class BestHoldPlayer : public PokerPlayer {
public:
    double WorkOutReturn() override {
        return ReturnOf(
            Worth().Average([this](const HoldWorth::Deal& deal) { return BestHold(deal.cards).worth; }));
    }

protected:
    virtual HoldWorth::Choice BestHold(HoldWorth::Cards dealt) = 0;

    HoldWorth::Hold ChooseHold() override { return BestHold(DealtCards()).hold; }
};
