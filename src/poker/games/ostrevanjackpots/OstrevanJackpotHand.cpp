#include "poker/games/ostrevanjackpots/OstrevanJackpotHand.h"

#include "engine/core/Fields.h"
#include "poker/games/ostrevanjackpots/OstrevanJackpotPlayScreen.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotHand);

void OstrevanJackpotHand::playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) {
    if (!OstrevanJackpotPlayScreen::IsJammingDraw())
        OstrevanHand::playDealCardSound(iCardIndex, bInstant, bDraw);
}

}  // namespace casino::poker
