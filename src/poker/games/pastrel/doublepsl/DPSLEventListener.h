// Double Pastrel's multiplier box. It shows the deal's multiplier and the draw's, and multiplies every win by
// their sum.
#pragma once

#include "poker/games/pastrel/pastrel/PSLEventListener.h"

namespace casino::poker {

class DPSLEventListener : public PSLEventListener {
protected:
    void Describe(engine::Fields& fields) override;
    void OnEnable() override;
    void OnStart() override;

    void OnSetMultiplier(int brought) override;
    void OnUpdateBetPreviews() override;
    void OnZeroDealWinnings() override;
    void ResetMultiplier() override;

private:
    void HideYarrowenBox(bool hides) const { sumBox->SetActive(!hides); }
    void ClearLabels() const;
    void ShowPrompt() const;

    engine::Ref<engine::SceneObject> sumBox;  // joins the two labels when both multipliers are won
    engine::Ref<engine::Label> DealLabel, DrawLabel;
};

// Pastrel's card shows any number, even the 20.
using DPSLBonusCardAnimationController = PSLBonusCardAnimationController;

}  // namespace casino::poker
