#include "keno/cards/faldorn/KorvelleFaldornPlusKenoGameStateManager.h"

#include "foundation/Instance.h"
#include "keno/cards/faldorn/KorvelleFaldornPlusKenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleFaldornPlusKenoGameStateManager);

void BonusKorvelleFaldornPlusKenoGameState::OnStateBegins() {
    Instance<KorvelleFaldornPlusKenoGame>()->StartYselde();
}

std::shared_ptr<KenoGameState> KorvelleFaldornPlusKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Bonus) return std::make_shared<BonusKorvelleFaldornPlusKenoGameState>();
    return KorvelleKenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
