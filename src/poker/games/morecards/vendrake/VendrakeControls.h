// Vendrake's bets, play bar and pays.
#pragma once

#include "poker/features/pays/JandroveSeePays.h"
#include "poker/features/sounds/AllHeldWin.h"
#include "poker/features/sounds/SoundedBettingSystem.h"

namespace casino::poker {

// The bonus bet buys every hand a deal of its own, and a win on it.
class VendrakeSplitBettingSystem : public SoundedBettingSystem {
public:
    int GetDealHandsBet() const override { return EveryHandHasBonus() ? GetHandsBet() : 1; }
    int GetCurrentDealBet(int hand) const override { return EveryHandHasBonus() ? GetCurrentBet(hand) : 0; }
};

class VendrakePlayScreenInterfaceBehaviour : public AllHeldPlayScreen {
public:
    // Counts up the wins of the deal on the win display, which COLLECT cuts short. They are credited together
    // with those of the draw.
    engine::Routine RollUpDealWins(int win);

protected:
    void OnEnable() override;
    void HideWinnings() override;
    // Goes on from the deal's wins.
    RollUp GetRollUpFor(const WinningsInfo& I) const override;

private:
    int countedOnDeal = 0;
};

class VendrakeSeePaysTable : public JandroveSeePays {
protected:
    void ShowBet() override;
};

}  // namespace casino::poker
