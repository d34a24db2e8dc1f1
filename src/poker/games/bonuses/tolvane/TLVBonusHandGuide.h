// A guide that marks the results that earn picks while the sixth credit is bet.
#pragma once

#include "poker/features/bonus/BonusMarkedGuide.h"

namespace casino::poker {

class TLVBonusHandGuide : public BonusMarkedGuide {
protected:
    bool EarnsBonus(GameType type) const override;
};

}  // namespace casino::poker
