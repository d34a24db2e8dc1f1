#include "keno/cards/cavrelle/CavrelleKenoCardManager.h"

#include "keno/core/KenoBoard.h"
#include "keno/core/KenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoCardManager);

void CavrelleKenoCardManager::ValueDrawn(int number) {
    KorvelleKenoCardManager::ValueDrawn(number);
    if (KenoBoard::instance->IsChosenAHit(number)) lastHit = number;
}

bool CavrelleKenoCardManager::HasLastHit(const KorvelleKenoCard& card) const {
    return lastHit > 0 && KenoDrawAnimation::instance->IsDrawing() && card.GetValue(lastHit).IsHit();
}

}  // namespace casino::keno
