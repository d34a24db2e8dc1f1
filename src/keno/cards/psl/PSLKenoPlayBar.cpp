#include "keno/cards/psl/PSLKenoPlayBar.h"

#include "foundation/Instance.h"
#include "foundation/widgets/ButtonText.h"
#include "keno/cards/psl/PSLKenoDrawAnimation.h"

namespace casino::keno {

REGISTER_COMPONENT(PSLKenoPlayBar);

void PSLKenoPlayBar::OnEnable() {
    ZPKenoPlayBar::OnEnable();
    Listen(KenoGameStateManager::OnGameStateBegins, &PSLKenoPlayBar::OnGameStateBegins);
}

void PSLKenoPlayBar::OnGameStateBegins(KenoGameStateManager::GameState state) {
    if (state == KenoGameStateManager::GameState::ServerConnection) return HideJam();
    const bool isDrawing = state == KenoGameStateManager::GameState::Draw;
    SetButtonText(*jam, isDrawing ? "FASTER" : "COLLECT");
    ShowJam(isDrawing || state == KenoGameStateManager::GameState::CollectWinnings);
}

void PSLKenoPlayBar::JamButtonPressed() {
    if (KenoGameStateManager::GetState() == KenoGameStateManager::GameState::Draw)
        Instance<PSLKenoDrawAnimation>()->SetSpeedMultiplier(4);
    else
        ZPKenoPlayBar::JamButtonPressed();
}

}  // namespace casino::keno
