#include "keno/cards/zp/ZPKenoCard.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoCard);

void ZPKenoCard::ClearPicks() {
    quickPicks = 0;
    KorvelleKenoCard::ClearPicks();
}

}  // namespace casino::keno
