// The panel of the bet models that have one bet for many hands: select hands, bet per hand, bet max.
#pragma once

#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class BasicBetHandBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
public:
    void ActivateAllBetButtons() override;

protected:
    void Describe(engine::Fields& fields) override;
    bool Serves(BettingSystem::BetSystemType type) const override {
        return type == BettingSystem::BetSystemType::Hands_Bet;
    }
    bool IsUsable(BetButton button, int credits) const override;

    bool disableSelectHandsOnBetUp = true;  // the number of hands can change only at one coin each
};

}  // namespace casino::poker
