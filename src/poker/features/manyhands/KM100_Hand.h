// One of many hands: its cards are heard when they are dealt, but not when they are drawn.
#pragma once

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class KM100_Hand : public Hand {
protected:
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

}  // namespace casino::poker
