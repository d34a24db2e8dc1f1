// The dealer of the pick-bonus game, for which every dealt win is heard. A bonus hand pauses its draw by a
// hold.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class TLVDealingSystem : public DealingSystem {
public:
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;
};

}  // namespace casino::poker
