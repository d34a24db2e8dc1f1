// A hand of Pastrel. In turbo, one sound stands for the whole deal.
#pragma once

#include "poker/framework/dealing/Hand.h"

namespace casino::poker {

class PSLHand : public Hand {
protected:
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

}  // namespace casino::poker
