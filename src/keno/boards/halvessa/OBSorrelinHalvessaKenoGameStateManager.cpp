#include "keno/boards/halvessa/OBSorrelinHalvessaKenoGameStateManager.h"

#include "keno/boards/board/BoardFace.h"
#include "keno/boards/board/OBSorrelinKenoBoard.h"
#include "keno/boards/displays/OBSorrelinKenoPlayBar.h"
#include "keno/boards/halvessa/OBSorrelinHalvessaKenoGame.h"
#include "keno/boards/round/OBSorrelinKenoDrawAnimation.h"
#include "keno/boards/round/OBSorrelinKenoGameState.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinHalvessaKenoGameStateManager);

namespace {

class BonusOBSorrelinHalvessaKenoGameState : public BonusKenoGameState {
    void OnStateBegins() override {
        // Free games cannot be skipped.
        Instance<OBSorrelinKenoPlayBar>()->ShowSkipButtons(false);
        Instance<OBSorrelinKenoDrawAnimation>()->SetSkippingAnimations(false);
        FreeGames::instance->Begin(KenoGame::instance->GetWinnings(),
                                   OBSorrelinHalvessaKenoGame::CountEligibleBoards());
    }
};

class CollectWinsOBSorrelinHalvessaKenoGameState : public CollectWinsOBSorrelinKenoGameState {
    void CollectWins() override {
        FreeGames::instance->HasBegun() ? FreeGames::instance->PayOut()
                                        : CollectWinsOBSorrelinKenoGameState::CollectWins();
    }

    void OnStateBegins() override {
        CollectWinsOBSorrelinKenoGameState::OnStateBegins();
        if (FreeGames::instance->IsBonusRound())
            FreeGames::instance->Collect(Instance<OBSorrelinKenoBoard>()->GetFace(0).myWinnings());
    }
};

}  // namespace

std::shared_ptr<KenoGameState> OBSorrelinHalvessaKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Bonus) return std::make_shared<BonusOBSorrelinHalvessaKenoGameState>();
    if (state == GameState::CollectWinnings)
        return std::make_shared<CollectWinsOBSorrelinHalvessaKenoGameState>();
    return OBSorrelinKenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
