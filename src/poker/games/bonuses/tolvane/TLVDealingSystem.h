// Tolvane's dealer. Every win on the deal is heard, even on the last hand.
#pragma once

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

class TLVDealingSystem : public DealingSystem {
public:
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;
};

}  // namespace casino::poker
