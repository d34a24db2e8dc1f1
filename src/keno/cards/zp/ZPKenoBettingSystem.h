// One bet level for all cards. Each card is paid at the level, and a round costs `costPerLevel` credits per
// level. The level stays from round to round.
#pragma once

#include "keno/cards/round/KorvelleKenoBettingSystem.h"

namespace casino::keno {

class ZPKenoBettingSystem : public KorvelleKenoBettingSystem {
public:
    int GetLevel() const { return currentBets.front(); }
    int CostOf(int level) const { return costPerLevel * level; }

    bool IncreaseBet(int amount) override;
    void MaxBet() override;
    int GetCurrentBet() const override { return CostOf(GetLevel()); }
    int GetTotalBet() const override { return GetCurrentBet(); }
    int GetMaximumBet() const override { return CostOf(maxBet); }
    int GetMaximumTotalBet() const override { return GetMaximumBet(); }
    bool IsBetMax() const override { return GetLevel() == maxBet; }
    void DisplayBet() override;
    bool MustBetFirst() const override { return !HasBet(); }

protected:
    void Describe(engine::Fields& fields) override;

private:
    void SetLevel(int level);

    int costPerLevel = 8;
};

}  // namespace casino::keno
