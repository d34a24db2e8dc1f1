#include "keno/features/FreeGamesPanel.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(FreeGamesPanel);

void FreeGamesPanel::Describe(engine::Fields& fields) {
    fields("bonusGroup", bonusGroup)("win", bonusWinLabel);
    fields("completed", bonusCompletedLabel)("remaining", bonusRemainingLabel);
}

void FreeGamesPanel::Show(int freeGames) {
    bonusGroup->SetActive(true);
    bonusWinLabel->SetText("0");
    UpdateRoundCount(0, freeGames);
    KenoPlayBar::instance->RedirectWin(bonusWinLabel.Get());
}

void FreeGamesPanel::Hide() {
    bonusGroup->SetActive(false);
    KenoPlayBar::instance->RedirectWin(nullptr);
}

void FreeGamesPanel::UpdateRoundCount(int completed, int remaining) {
    bonusCompletedLabel->SetText(std::to_string(completed));
    bonusRemainingLabel->SetText(std::to_string(remaining));
}

}  // namespace casino::keno
