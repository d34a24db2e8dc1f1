#include "keno/cards/halvessa/KorvelleHalvessaKenoGameStateManager.h"

#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/features/FreeGames.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoGameStateManager);

void BonusKorvelleHalvessaKenoGameState::OnStateBegins() {
    FreeGames::instance->Begin(KorvelleKenoCardManager::instance->GetAvailableWinnings());
}

void CollectWinsKorvelleHalvessaKenoGameState::OnStateBegins() {
    FreeGames& freeGames = *FreeGames::instance;
    if (freeGames.IsBonusRound())
        return freeGames.Collect(KorvelleKenoCardManager::instance->GetAvailableWinnings());
    freeGames.HasBegun() ? freeGames.PayOut() : CollectWinsKenoGameState::OnStateBegins();
}

std::shared_ptr<KenoGameState> KorvelleHalvessaKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Bonus) return std::make_shared<BonusKorvelleHalvessaKenoGameState>();
    if (state == GameState::CollectWinnings)
        return std::make_shared<CollectWinsKorvelleHalvessaKenoGameState>();
    return KorvelleKenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
