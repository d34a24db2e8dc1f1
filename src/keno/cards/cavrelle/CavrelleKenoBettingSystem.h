// The bets of Cavrelle keno, where BET ALL and BET MAX act on every card and show them all.
#pragma once

#include "keno/cards/round/KorvelleKenoBettingSystem.h"

namespace casino::keno {

class CavrelleKenoBettingSystem : public KorvelleKenoBettingSystem {
public:
    void IncreaseBetAll(int amount);
    void MaxBet() override;
};

}  // namespace casino::keno
