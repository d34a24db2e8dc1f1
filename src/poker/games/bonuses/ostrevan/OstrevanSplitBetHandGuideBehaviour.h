// A guide that marks four of a kind while the sixth credit is bet.
#pragma once

#include "poker/features/bonus/BonusMarkedGuide.h"

namespace casino::poker {

class OstrevanSplitBetHandGuideBehaviour : public BonusMarkedGuide {
protected:
    bool EarnsBonus(GameType type) const override;
};

}  // namespace casino::poker
