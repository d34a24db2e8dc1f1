// Selvane's play screen and card picker.
#pragma once

#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"
#include "poker/framework/screen/PlayScreenInterfaceBehaviour.h"
#include "poker/games/selvane/SelvaneDealingSystem.h"

namespace casino::poker {

// The trainer knows five cards only, so a deal that has split is drawn without its verdict.
class SelvanePlayScreen : public PlayScreenInterfaceBehaviour {
public:
    void Draw() override;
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
