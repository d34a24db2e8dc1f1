// A hand whose cards come in silence during a hurried draw, which has a sound of its own.
#pragma once

#include "poker/games/ostrevan/OstrevanHand.h"

namespace casino::poker {

class OstrevanJackpotHand : public OstrevanHand {
protected:
    void playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) override;
};

}  // namespace casino::poker
