#include "keno/cards/zp/ZPKenoPaytableBoard.h"

#include "keno/cards/round/FlashData.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(ZPKenoPaytableBoard);

void ZPKenoPaytableBoard::OnFlash(bool isLit) {
    KorvelleKenoCardManager& cards = *KorvelleKenoCardManager::instance;
    const KorvelleKenoCard* card = cards.ActiveCard();
    // In the frame of a switch, the former card's flashing still runs.
    if (card && card->GetPayout() > 0) cards.SetFlash(FlashData{cards.ActiveIndex(), isLit});
}

}  // namespace casino::keno
