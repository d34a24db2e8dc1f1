// A card of PSL keno, whose payout is multiplied by the round's multiplier.
#pragma once

#include "keno/cards/zp/ZPKenoCard.h"

namespace casino::keno {

class PSLKenoCard : public ZPKenoCard {
public:
    int GetMultiplier() const override;
};

}  // namespace casino::keno
