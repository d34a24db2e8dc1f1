#include "keno/boards/halvessa/OBSorrelinHalvessaKenoGame.h"

#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/displays/OBSorrelinKenoPlayBar.h"
#include "keno/boards/halvessa/HalvessaBoardFace.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/features/halvessa/HalvessaKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoGame);

int OBSorrelinHalvessaKenoGame::CountAwards() const {
    return static_cast<int>(std::ranges::count_if(
        Instance<OBSorrelinKenoBoard>()->GetPlayingFaces(),
        [](const BoardFace* face) { return face->Need<HalvessaBoardFace>().EligibleForBonus(); }));
}

void OBSorrelinHalvessaKenoGame::StartBonus() {
    // Free games cannot be skipped.
    Instance<OBSorrelinKenoPlayBar>()->ShowSkipButtons(false);
    Instance<OBSorrelinKenoDrawAnimation>()->SetSkippingAnimations(false);
    WithFreeGames::StartBonus();
}

engine::Routine OBSorrelinHalvessaKenoGame::ShowResult(BoardFace& drawn) {
    HalvessaBoardFace& face = drawn.Need<HalvessaBoardFace>();
    face.DisplayScarab();
    co_await OBSorrelinKenoGame::ShowResult(drawn);
    face.ShowBonusEligible(false);
    if (face.EligibleForBonus()) HalvessaKenoAudio::HitFinal();
}

void OBSorrelinHalvessaKenoGame::FinishBoards() {
    if (CountAwards() == 0) return OBSorrelinKenoGame::FinishBoards();
    After(1, [] {
        KenoGameStateManager::instance->PlayAdditionalRounds(false);
        KenoGameStateManager::instance->SetState(GameState::Bonus);
    });
}

void OBSorrelinHalvessaKenoGame::OnRollupComplete() {
    if (FreeGames::instance->IsBonusRound()) return;
    OBSorrelinKenoGame::OnRollupComplete();
    for (BoardFace* face : Instance<OBSorrelinKenoBoard>()->GetPlayingFaces())
        face->Need<HalvessaBoardFace>().ShowBonusEligible(true);
}

}  // namespace casino::keno
