// The dealer of Ostrevan Jackpots, which gives a dealt result the same sound as a drawn one.
#pragma once

#include "poker/games/bonuses/ostrevan/OstrevanDealingSystem.h"

namespace casino::poker {

class OstrevanJackpotsDealingSystem : public OstrevanDealingSystem {
public:
    void PlayDealWinSound(int iHandIndex, HandResultType Result) override;
};

}  // namespace casino::poker
