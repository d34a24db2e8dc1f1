#include "keno/cards/round/ViewSwitchCardManager.h"

#include "keno/core/KenoGameStateManager.h"

namespace casino::keno {

bool ViewSwitchCardManager::ShowsPicksOf(const KorvelleKenoCard& card, View shown) const {
    const bool isAfterRound =
        KenoGameStateManager::GetPrior() == KenoGameStateManager::GameState::ServerConnection;
    return card.IsPlaying() || (shown == View::GameBoard && isAfterRound);
}

}  // namespace casino::keno
