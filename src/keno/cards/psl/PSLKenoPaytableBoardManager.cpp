#include "keno/cards/psl/PSLKenoPaytableBoardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoPaytableBoardManager);

void PSLKenoPaytableBoardManager::RefreshMultipliers(CardField& field, const ZPKenoCard& card) {
    field.ShowMultiplier(card.GetPayout() > 0 ? card.GetMultiplier() : 1, card);
}

}  // namespace casino::keno
