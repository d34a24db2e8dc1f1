#include "keno/boards/displays/OBSorrelinKenoPlayBar.h"

#include "engine/core/Fields.h"
#include "engine/ui/Button.h"
#include "keno/boards/menu/OBMenuManagement.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoPlayBar);

void OBSorrelinKenoPlayBar::Describe(engine::Fields& fields) {
    KenoPlayBar::Describe(fields);
    fields("skipButtons", skipButtons)("menuButton", menuButton);
}

void OBSorrelinKenoPlayBar::SetupButtons() {
    KenoPlayBar::SetupButtons();
    for (const auto& skip : skipButtons) Listen(skip->OnClick, &OBSorrelinKenoPlayBar::SkipButtonPressed);
    if (menuButton) Listen(menuButton->OnClick, [] { OBMenuManagement::instance->Show(true); });
}

void OBSorrelinKenoPlayBar::ShowSkipButtons(bool shown) {
    for (const auto& skip : skipButtons) skip->Object().SetActive(shown);
    tapGuard->SetActive(!shown);
}

void OBSorrelinKenoPlayBar::SkipButtonPressed() {
    ShowSkipButtons(false);
    Instance<OBSorrelinKenoDrawAnimation>()->SetSkippingAnimations(true);
}

void OBSorrelinKenoPlayBar::EnablePlayBarButtons() {
    KenoPlayBar::EnablePlayBarButtons();
    SetUsable(menuButton, true);
}

void OBSorrelinKenoPlayBar::DisablePlayBarButtons() {
    KenoPlayBar::DisablePlayBarButtons();
    SetUsable(menuButton, false);
}

void OBSorrelinKenoPlayBar::QuickPickButtonPressed() {
    KenoGame::instance->ClearLastGame();
    KenoPlayBar::QuickPickButtonPressed();
}

void OBSorrelinKenoPlayBar::RollupCredits(int totalWinnings) {
    KenoPlayBar::RollupCredits(totalWinnings);
    if (OBSorrelinKenoDrawAnimation::IsSkippingAnimations()) JamButtonPressed();
}

}  // namespace casino::keno
