// Pastrel's picker with a switch: its buttons force the deal's multiplier, or the draw's.
#pragma once

#include "foundation/widgets/CoreButtonState.h"
#include "poker/games/pastrel/pastrel/PSLPickHandScreen.h"

namespace casino::poker {

class DPSLPickHandScreen : public PSLPickHandScreen {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;

    void Multiply(int picked) override;
    void ForgetMultipliers() override;
    void UpdateLabel() override;

private:
    bool PicksDraw() const { return toggle->GetState() == 1; }
    void ToggleMultiply() { toggle->SetState(PicksDraw() ? 0 : 1); }

    engine::Ref<CoreButtonState> toggle;
    int multiplyDraw = 0;
};

}  // namespace casino::poker
