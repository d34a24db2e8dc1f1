// A guide that marks the results that earn a wheel while the bonus bet is on.
#pragma once

#include "poker/features/bonus/BonusMarkedGuide.h"

namespace casino::poker {

class OstrevanJackpotHandGuideBehaviour : public BonusMarkedGuide {
protected:
    bool EarnsBonus(GameType type) const override;
};

}  // namespace casino::poker
