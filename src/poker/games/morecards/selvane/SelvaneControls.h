// Selvane's bets and card picker.
#pragma once

#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"

namespace casino::poker {

// After a game at the maximum, bet one goes back to one coin, also where the bonus was not bet.
class SelvaneBettingSystem : public SixCardBettingSystem {
protected:
    Bet NextBet(BetButton button, const Bet& from) const override;
};

// For the partner's users, three buttons force the next split.
class SelvanePickScreenInterfaceBehaviour : public UpdatedPickScreenInterfaceBehaviour {
public:
    void Reset() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

private:
    void OnLogin();
    void HandOver();
    void ShowSplit();

    engine::Ref<engine::Button> useSelvaneButton, selvaneValueButton, selvaneIndexButton;
    bool useSelvane = false;
    SelvaneDealingSystem::Split split;
};

}  // namespace casino::poker
