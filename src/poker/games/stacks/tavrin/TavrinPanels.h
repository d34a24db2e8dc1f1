// What opens over Tavrin's table: the pays with those of the columns, the card picker and the bubble.
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "poker/features/pays/BonusStepSeePays.h"
#include "poker/framework/kit/BusListener.h"
#include "poker/framework/picker/PickScreenInterfaceBehaviour.h"

namespace casino::poker {

// The pay table, where one step above the highest bet lights the pays of the columns too.
class TavrinSeePays : public BonusStepSeePays {
protected:
    void Describe(engine::Fields& fields) override;
    void UpdateColumnDisplay() override;
    void ShowBet() override;

private:
    engine::Ref<PayGrid> verticalGrid;
};

// The card picker. In its draw mode, the picks are drawn into the first column, from hand 0 upwards.
class TavrinPickScreen : public UpdatedPickScreenInterfaceBehaviour {
public:
    DealCardRequest OnDrawCard(DealCardRequest R) const;
    void Open() override;

protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void PreDealCard(const DealCardRequest& R) override;

private:
    void SetDealMode(bool isOn);

    engine::Ref<engine::Button> modeButton;
    engine::Ref<engine::Label> modeLabel;
    bool isDealMode = true;
};

// Explains the game as the table opens, and on request. A touch, DEAL or DRAW closes it early.
class TavrinInfoBubble : public BusListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override { OpenBonusInfo(); }
    void OnFrame() override;

private:
    void OpenBonusInfo();
    void CloseBonusInfo() { Show(false); }
    void Show(bool isOpen);

    engine::Ref<engine::Button> bubble, touchForInfo;
    double closesAt = 0;
};

}  // namespace casino::poker
