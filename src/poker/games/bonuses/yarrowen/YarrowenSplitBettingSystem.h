// Yarrowen's two bets on every hand: one on the draw, and as its side stake one on the cards as they are
// dealt. Once each hand has a coin, they climb 1+0, 1+1, 2+2 and so on, and the full bet deals.
#pragma once

#include "poker/framework/bets/BettingSystem.h"

namespace casino::poker {

class YarrowenSplitBettingSystem : public BettingSystem {
public:
    BetSystemType GetBetSystemType() const override { return BetSystemType::SplitBet; }
    BetLadder Ladder() const override;

    using BettingSystem::GetCurrentBetIncludingBonus;
    int GetCurrentBetIncludingBonus(int hand) const override { return BetOf(hand).Total(); }
    int GetCurrentDealBet(int hand) const override { return BetOf(hand).side; }
    int GetDealHandsBet() const override;

protected:
    void PassBetOn(int index, const HandBet& stake) override;
};

}  // namespace casino::poker
