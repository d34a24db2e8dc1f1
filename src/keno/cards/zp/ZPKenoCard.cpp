#include "keno/cards/zp/ZPKenoCard.h"

#include "webclient/CreditsInPlay.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoCard);

void ZPKenoCard::ClearPicks() {
    quickPicks = 0;
    KorvelleKenoCard::ClearPicks();
}

CardData& ZPKenoCard::Data() const { return earned[CreditsInPlay::Owner()]; }

}  // namespace casino::keno
