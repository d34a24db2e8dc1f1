// One of twenty-five hands, with Pastrel's sounds or the house's.
#pragma once

#include "poker/games/pastrel/pastrel/PSLHand.h"

namespace casino::poker {

class Combo25Hand : public PSLHand {
protected:
    void Describe(engine::Fields& fields) override;
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;

private:
    bool isPSL = false;
};

}  // namespace casino::poker
