#include "keno/boards/round/OBSorrelinKenoGameState.h"

#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/displays/OBSorrelinKenoPlayBar.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"

namespace casino::keno {

void PickOBSorrelinKenoGameState::OnStateBegins() {
    PickKenoGameState::OnStateBegins();
    if (!isBetweenDraws) KenoBoard::instance->EnablePicking();
}

void PickOBSorrelinKenoGameState::OnStateEnds() {
    if (isBetweenDraws) return;
    Instance<OBSorrelinKenoBoard>()->UnFocusBoards();
    Instance<OBSorrelinKenoDrawAnimation>()->SetSkippingAnimations(false);
    PickKenoGameState::OnStateEnds();
    Instance<OBSorrelinKenoPlayBar>()->ShowSkipButtons(true);
}

void CollectWinsOBSorrelinKenoGameState::OnStateBegins() {
    isBetweenDraws = KenoGameStateManager::IsPlayingOn();
    if (KenoGameStateManager::instance->isPlayingBonusRound) CollectWinsKenoGameState::OnStateBegins();
    if (isBetweenDraws) return;
    Instance<OBSorrelinKenoPlayBar>()->ShowSkipButtons(false);
    CollectWinsKenoGameState::OnStateBegins();
    Instance<OBSorrelinKenoBoard>()->StartPulseHits();
}

void CollectWinsOBSorrelinKenoGameState::OnStateEnds() {
    if (!isBetweenDraws) CollectWinsKenoGameState::OnStateEnds();
}

}  // namespace casino::keno
