// Sounds a dealt result like a drawn one.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanDealingSystem.h"

namespace casino::poker {

class OstrevanJackpotsDealingSystem : public OstrevanDealingSystem {
public:
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;
};

}  // namespace casino::poker
