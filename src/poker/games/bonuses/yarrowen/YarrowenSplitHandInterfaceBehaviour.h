// The view of a hand with a bet on the deal. It shows both bets as one number, and a win on the deal in a
// colour of its own. The first hold clears the other hands' dealt cards away.
#pragma once

#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

class YarrowenSplitHandInterfaceBehaviour : public StandardSplitHandInterfaceBehaviour {
public:
    using StandardSplitHandInterfaceBehaviour::SetCurrentBet;
    void SetCurrentBet(int iBet) override;
    void SetCurrentBetOnDeal(int iBet) override;
    void SetGold(bool gold) override { bGold = gold; }
    void ShowHandIndicator() override;
    bool ToggleHold(int iCardIndex, const Card& card) override;

private:
    void UpdateText();

    int DealBet = 0;
};

}  // namespace casino::poker
