#include "keno/cards/zp/ZPKenoDrawAnimation.h"

#include "keno/cards/zp/ZPKenoCard.h"
#include "keno/cards/zp/ZPKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoDrawAnimation);

bool ZPKenoDrawAnimation::CardHasBigWin() {
    return std::ranges::any_of(ZPKenoCardManager::GetCards(), &ZPKenoCard::HasBigWin);
}

float ZPKenoDrawAnimation::GetPauseBefore(size_t position) const {
    return KorvelleKenoDrawAnimation::GetPauseBefore(position) * (CardHasBigWin() ? 2.0f : 1.0f);
}

}  // namespace casino::keno
