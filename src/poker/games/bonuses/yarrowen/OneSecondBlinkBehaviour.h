// The invitation to the full bet, one second on and one second off.
#pragma once

#include "poker/framework/bets/BetReminder.h"

namespace casino::poker {

class OneSecondBlinkBehaviour : public BetReminder {
protected:
    void OnFrame() override;
    bool IsDue() const override { return isOn && BetReminder::IsDue(); }

private:
    double startTime = 0;  // when it became due
    bool isOn = true;
};

}  // namespace casino::poker
