// One bet for each board. BET ONE first puts a credit on one board after the other, then raises all of them
// together; after the highest bet it begins again with the main board alone.
#pragma once

#include "keno/core/KenoBettingSystem.h"

namespace casino::keno {

class OBSorrelinKenoBettingSystem : public KenoBettingSystem {
public:
    // The main board has index 0. A board that the table does not have has no bet.
    int GetBetAtIndex(int index) const;
    int TotalBoardCount() const { return totalBoardCount; }

    void SetInitialBet() override;
    bool IncreaseBet(int amount) override;
    void MaxBet() override;
    int GetMaximumBet() const override { return totalBoardCount * maxBet; }
    int GetTotalBet() const override;
    bool IsBetMax() const override { return GetTotalBet() == GetMaximumBet(); }
    void DisplayBet() override;

protected:
    void Describe(engine::Fields& fields) override;
    Bets GetBets() const override { return {{boardsWithBet, currentBet}, anyBetButtonPressed}; }
    void BringBack(const std::vector<int>& amounts) override { SetBets(amounts.front(), amounts.back()); }

    // The first `boards` boards get that bet, the others none.
    void SetBets(int boards, int bet);

private:
    int totalBoardCount = 3;
    int boardsWithBet = 0;
};

}  // namespace casino::keno
