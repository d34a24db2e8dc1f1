#include "keno/single/halvessa/HalvessaKenoGameStateManager.h"

#include "keno/core/KenoGameState.h"
#include "keno/features/FreeGames.h"
#include "keno/single/halvessa/HalvessaKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(HalvessaKenoGameStateManager);

namespace {

class BonusHalvessaKenoGameState : public BonusKenoGameState {
    void OnStateBegins() override { FreeGames::instance->Begin(KenoGame::instance->GetWinnings()); }
};

class CollectWinsHalvessaKenoGameState : public CollectWinsKenoGameState {
    void OnStateBegins() override {
        FreeGames& freeGames = *FreeGames::instance;
        if (freeGames.IsBonusRound())
            return freeGames.Collect(Instance<HalvessaKenoGame>()->GetDrawWinnings());
        if (freeGames.HasBegun()) return freeGames.PayOut();
        CollectWinsKenoGameState::OnStateBegins();
        KenoPlayBar::instance->ShowJam(false);
    }
};

}  // namespace

std::shared_ptr<KenoGameState> HalvessaKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Bonus) return std::make_shared<BonusHalvessaKenoGameState>();
    if (state == GameState::CollectWinnings) return std::make_shared<CollectWinsHalvessaKenoGameState>();
    return KenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
