// Names the full bet before every deal, also when that is placed already.
#pragma once

#include "poker/framework/bets/BetReminder.h"

namespace casino::poker {

class OstrevanJackpotBetReminder : public BetReminder {
protected:
    bool IsDue() const override;
};

}  // namespace casino::poker
