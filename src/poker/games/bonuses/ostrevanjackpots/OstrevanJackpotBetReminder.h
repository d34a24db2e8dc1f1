// The reminder of the full bet, which shows before every deal, even when that bet is already placed.
#pragma once

#include "poker/framework/bets/BetReminder.h"

namespace casino::poker {

class OstrevanJackpotBetReminder : public BetReminder {
protected:
    bool IsDue() const override;
};

}  // namespace casino::poker
