#include "keno/boards/ambrevo/displays/AmbrevoKenoPlayBar.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "keno/boards/ambrevo/board/AmbrevoKenoMainBoard.h"
#include "keno/boards/ambrevo/displays/AmbrevoKenoSeePays.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoBetSystem.h"
#include "keno/boards/ambrevo/round/AmbrevoKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoPlayBar);

void AmbrevoKenoPlayBar::Describe(engine::Fields& fields) {
    KenoPlayBar::Describe(fields);
    fields("betOneButtonLabel", betOneButtonLabel)("betNag", betNag)("prompts", prompts);
}

void AmbrevoKenoPlayBar::EnablePlayBarButtons() {
    KenoPlayBar::EnablePlayBarButtons();
    SetQuickPickEnabled(true);
    prompts->SetActive(true);
    std::vector<std::string> lines{"PRESS START TO BEGIN GAME", "MINIMUM 2 SPOTS PER BOARD",
                                   "MAXIMUM 10 SPOTS PER BOARD", "CLICK A SPOT TO CHANGE ITS MARK"};
    if (KenoGameStateManager::GetPrior() != KenoGameStateManager::GameState::None)
        lines.insert(lines.begin(), "GAME OVER");
    betNag->Cycle(std::move(lines));
}

void AmbrevoKenoPlayBar::DisablePlayBarButtons() {
    KenoPlayBar::DisablePlayBarButtons();
    prompts->SetActive(false);
}

void AmbrevoKenoPlayBar::QuickPickButtonPressed() {
    if (!KenoGameStateManager::IsPicking()) return;
    KenoGame::instance->ClearLastGame();
    OnQuickpickBegan.Raise();
    Instance<AmbrevoKenoMainBoard>()->QuickPickAll();
    OnQuickPickComplete();
}

void AmbrevoKenoPlayBar::GameInfoButtonPressed() { AmbrevoKenoSeePays::instance->Open(); }

void AmbrevoKenoPlayBar::BetOneButtonPressed() {
    if (KenoGameStateManager::IsPicking())
        KenoBettingSystem::instance->IncreaseBet(AmbrevoKenoBetSystem::step);
}

void AmbrevoKenoPlayBar::OnBetChanged(int bet) {
    betOneButtonLabel->SetText(std::to_string(bet));
    Instance<AmbrevoKenoGame>()->OnPicksChanged();
}

}  // namespace casino::keno
