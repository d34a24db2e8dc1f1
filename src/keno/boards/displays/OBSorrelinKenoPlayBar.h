// The play bar of keno on several boards: it can skip the rest of a round's draws, and open the
// family's menu.
#pragma once

#include <vector>

#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

class OBSorrelinKenoPlayBar : public KenoPlayBar {
public:
    void ShowSkipButtons(bool shown);

    void EnablePlayBarButtons() override;
    void DisablePlayBarButtons() override;
    void RollupCredits(int totalWinnings) override;

protected:
    void Describe(engine::Fields& fields) override;
    void SetupButtons() override;
    void QuickPickButtonPressed() override;

private:
    void SkipButtonPressed();

    std::vector<engine::Ref<engine::Button>> skipButtons;
    engine::Ref<engine::Button> menuButton;
};

}  // namespace casino::keno
