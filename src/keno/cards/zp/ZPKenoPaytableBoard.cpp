#include "keno/cards/zp/ZPKenoPaytableBoard.h"

#include "keno/cards/round/FlashData.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoPaytableBoard);

void ZPKenoPaytableBoard::OnFlash(bool isLit) {
    KorvelleKenoCardManager& cards = *KorvelleKenoCardManager::instance;
    if (cards.ActiveCard()) cards.SetFlash(FlashData{cards.ActiveIndex(), isLit});
}

}  // namespace casino::keno
