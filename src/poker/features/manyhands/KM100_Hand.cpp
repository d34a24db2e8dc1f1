#include "poker/features/manyhands/KM100_Hand.h"

namespace casino::poker {

REGISTER_COMPONENT(KM100_Hand);

void KM100_Hand::playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) {
    if (!bDraw) Hand::playDealCardSound(iCardIndex, bInstant, bDraw);
}

}  // namespace casino::poker
