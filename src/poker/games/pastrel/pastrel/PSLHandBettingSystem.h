// Pastrel's bets: one for all hands that play, and above its maximum the multiply bet, a side stake that buys
// the draw of a multiplier, and on which nothing is paid.
#pragma once

#include "poker/features/manyhands/KM100_BettingSystemInterface.h"
#include "poker/features/manyhands/KM100_HandBettingSystem.h"
#include "poker/framework/dealing/DealingSystemInterfaceBehaviour.h"

namespace casino::poker {

class PSLHandBettingSystem : public KM100_HandBettingSystem {
public:
    int MultiplyMax = 1;

    PSLHandBettingSystem() { bPermitPerHandMultipliers = true; }
    // The bet of the open scene; throws if it is of another kind.
    static PSLHandBettingSystem& Current() { return dynamic_cast<PSLHandBettingSystem&>(*instance); }

    BetLadder Ladder() const override;
    void Press(BetButton button) override;

    int GetMultiplyBet() const { return BetOf(0).side; }
    int GetTotalMultiplyBets() const { return GetMultiplyBet() * GetHandsBet(); }

protected:
    void Describe(engine::Fields& fields) override;
    void PlaySoundForBet(BetButton button) override;
};

// The house's bet panel and bet preview count side stakes already.
using PSLBettingSystemInterface = KM100_BettingSystemInterface;
using PSLDealingSystemInterface = DealingSystemInterfaceBehaviour;

}  // namespace casino::poker
