// The tickets of PSL keno, which show the round's multiplier on the cards that pay.
#pragma once

#include "keno/cards/displays/CardField.h"
#include "keno/cards/zp/ZPKenoCard.h"
#include "keno/cards/zp/ZPKenoPaytableBoardManager.h"

namespace casino::keno {

class PSLKenoPaytableBoardManager : public ZPKenoPaytableBoardManager {
protected:
    void RefreshMultipliers(CardField& field, const ZPKenoCard& card) override;
};

}  // namespace casino::keno
