#include "poker/games/pastrel/lissadel/Combo25Hand.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(Combo25Hand);

void Combo25Hand::Describe(engine::Fields& fields) {
    PSLHand::Describe(fields);
    fields("isPSL", isPSL);
}

void Combo25Hand::playDealCardSound(int iCardIndex, bool bInstant, bool bDraw) {
    if (isPSL)
        PSLHand::playDealCardSound(iCardIndex, bInstant, bDraw);
    else
        Hand::playDealCardSound(iCardIndex, bInstant, bDraw);
}

}  // namespace casino::poker
