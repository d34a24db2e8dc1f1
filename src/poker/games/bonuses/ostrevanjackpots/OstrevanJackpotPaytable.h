// A pay table on which the bonus bet raises the results that earn a wheel.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanPaytable.h"

namespace casino::poker {

class OstrevanJackpotPaytable : public OstrevanPaytable {
protected:
    int BonusOn(HandResultType result) const override;
};

}  // namespace casino::poker
