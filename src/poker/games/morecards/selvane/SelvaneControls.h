// Selvane's bets and card picker.
#pragma once

#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/games/morecards/selvane/SelvaneDealingSystem.h"

namespace casino::poker {

class SelvaneBettingSystem : public SixCardBettingSystem {};

// The card picker. For the partner's users, three of its buttons force the next split.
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
