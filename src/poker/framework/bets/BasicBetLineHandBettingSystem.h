// The bet of a line game: a stake per line, on a number of lines of a number of grids. A grid is three dealt
// hands, and each of them has the bet of its grid.
#pragma once

#include "poker/framework/bets/BasicBetHandBettingSystem.h"
#include "poker/framework/round/Records.h"

namespace casino::poker {

class BasicBetLineHandBettingSystem : public BasicBetHandBettingSystem {
public:
    int MaximumLinesPerHand = 9;

    BetSystemType GetBetSystemType() const override { return BetSystemType::Lines_Hands_Bet; }
    BetLadder Ladder() const override;

    using BettingSystem::GetCurrentBet;
    using BettingSystem::GetCurrentBetIncludingBonus;
    int GetCurrentBet(int hand, int line) const override {
        return line < GetLinesBet() ? GetCurrentBet(hand) : 0;
    }
    int GetCurrentBetIncludingBonus(int hand, int line) const override {
        return line < GetLinesBet() ? GetCurrentBetIncludingBonus(hand) : 0;
    }
    int GetMaximumLinesPerHand() const override { return MaximumLinesPerHand; }
    int GetLinesBet() const override { return GetBet().lines; }
    int GetVirtualHands() const override { return handsPerGrid * GetHandsBet(); }

protected:
    void Describe(engine::Fields& fields) override;

    void PlaySoundForBet(BetButton button) override;
    void PassBetOn(int index, const HandBet& stake) override;
    void OnBetSet() override;
    HandBet BetOf(int hand) const override { return BettingSystem::BetOf(hand / handsPerGrid); }

private:
    int announcedGrids = 1;
};

}  // namespace casino::poker
