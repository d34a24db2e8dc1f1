// The roles of Gallowin's table that wait for the safes to open.
#pragma once

#include <functional>

#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/views/StandardSplitHandInterfaceBehaviour.h"

namespace casino::poker {

// A dealt royal flush is won at once. It reaches the credits when its multipliers have been seen.
class GallowinDealingSystem : public DealingSystem {
protected:
    bool ShouldAddCashOnRF() const override { return false; }
    bool MayRollUp() const override;
    void TotalWinnings() override;
};

// Keeps back the amounts that would give a multiplier away, and spells them out: 40 x 3 = 120.
class GallowinHandInterface : public StandardSplitHandInterfaceBehaviour {
public:
    GallowinHandInterface() { winText = WinTextForm::WinFirst; }

    void ShowStandardEvaluation(HandResultType result) override;
    void ShowProspectiveEvaluation(int pretendWinnings) override;
    void ShowWinnings(HandResultType result, int iWinnings) override;

protected:
    void OnEnable() override;

private:
    void ResumeProspectiveEvaluation();
    void Forget() { heldBack = {}; }

    std::function<void()> heldBack;
};

}  // namespace casino::poker
