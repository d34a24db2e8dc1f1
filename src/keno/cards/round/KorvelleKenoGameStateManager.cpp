#include "keno/cards/round/KorvelleKenoGameStateManager.h"

#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoGameStateManager);

void PickKorvelleKenoGameState::OnStateBegins() {
    PickKenoGameState::OnStateBegins();
    KorvelleKenoCardManager::instance->EnableAllButtons(true);
}

void PickKorvelleKenoGameState::OnStateEnds() {
    KorvelleKenoCardManager::instance->EnableAllButtons(false);
    PickKenoGameState::OnStateEnds();
}

std::shared_ptr<KenoGameState> KorvelleKenoGameStateManager::MakeState(GameState state) {
    if (state == GameState::Pick) return std::make_shared<PickKorvelleKenoGameState>();
    return KenoGameStateManager::MakeState(state);
}

}  // namespace casino::keno
