// The four kinds of bet panel, which differ in little more than the bet models that they serve.
#pragma once

#include "poker/framework/bets/BettingSystemInterfaceBehaviour.h"

namespace casino::poker {

class SplitBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
protected:
    bool Serves(BettingSystem::BetSystemType type) const override {
        return type == BettingSystem::BetSystemType::SplitBet;
    }
};

class NoSplitBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
protected:
    bool Serves(BettingSystem::BetSystemType) const override { return true; }
};

class BasicBetHandBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
public:
    void ActivateAllBetButtons() override;

protected:
    void Describe(engine::Fields& fields) override;
    bool Serves(BettingSystem::BetSystemType type) const override {
        return type == BettingSystem::BetSystemType::Hands_Bet;
    }
    bool IsUsable(BetButton button, int credits) const override;

    bool disableSelectHandsOnBetUp = true;  // the number of hands is chosen at one coin each
};

class BasicBetLineHandBettingSystemInterfaceBehaviour : public BettingSystemInterfaceBehaviour {
protected:
    bool Serves(BettingSystem::BetSystemType type) const override {
        return type == BettingSystem::BetSystemType::Lines_Hands_Bet;
    }
};

}  // namespace casino::poker
