// Ambrevo's play bar: its buttons act on all eight boards, and between rounds it shows its prompts in turn.
#pragma once

#include "keno/core/CyclingPrompt.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

class AmbrevoKenoPlayBar : public KenoPlayBar {
public:
    void EnablePlayBarButtons() override;
    void DisablePlayBarButtons() override;

protected:
    void Describe(engine::Fields& fields) override;
    void QuickPickButtonPressed() override;
    void GameInfoButtonPressed() override;
    void BetOneButtonPressed() override;
    void OnBetChanged(int bet) override;

private:
    engine::Ref<engine::Label> betOneButtonLabel;
    engine::Ref<engine::SceneObject> prompts;
    engine::Ref<CyclingPrompt> betNag;
};

}  // namespace casino::keno
