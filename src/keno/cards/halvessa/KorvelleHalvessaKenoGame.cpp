#include "keno/cards/halvessa/KorvelleHalvessaKenoGame.h"

#include "foundation/Instance.h"
#include "keno/cards/displays/KorvelleKenoBoard.h"
#include "keno/cards/halvessa/KorvelleHalvessaKenoCardManager.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/core/KenoDrawAnimation.h"
#include "keno/core/KenoGameStateManager.h"
#include "keno/features/FreeGames.h"
#include "keno/features/halvessa/HalvessaKenoAudio.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleHalvessaKenoGame);

void KorvelleHalvessaKenoGame::OnEnable() {
    KorvelleKenoGame::OnEnable();
    Listen(FreeGames::OnFirstAnimationEnded, &KorvelleHalvessaKenoGame::OnFirstAnimationEnded);
    Listen(FreeGames::OnFinalAnimationEnded, &KorvelleHalvessaKenoGame::OnFinalAnimationEnded);
}

void KorvelleHalvessaKenoGame::PaidDrawComplete() {
    auto& manager = *Instance<KorvelleHalvessaKenoCardManager>();
    KorvelleKenoCardManager::Cards qualified;
    for (const auto& card : manager.GetAvailableCards())
        if (card->GetPayout() > 0 && card->GetValue(manager.GetPreBonusBoard().Last()).Picked)
            qualified.push_back(card);
    if (qualified.empty()) return WithFreeGames::PaidDrawComplete();
    manager.SetBonusCards(std::move(qualified));
    HalvessaKenoAudio::HitFinal();
    KenoGameStateManager::instance->SetState(KenoGameStateManager::GameState::Bonus);
}

void KorvelleHalvessaKenoGame::OnFirstAnimationEnded() {
    KorvelleKenoCardManager::instance->SwitchBoard(KorvelleKenoCardManager::View::GameBoard);
}

void KorvelleHalvessaKenoGame::OnFinalAnimationEnded() {
    auto& manager = *Instance<KorvelleHalvessaKenoCardManager>();
    manager.ShowPreBonusCards();
    // The balls take their colour from the board.
    Instance<KorvelleKenoBoard>()->Refresh();
    KenoDrawAnimation::instance->ShowAgain(manager.GetPreBonusBoard().Numbers());
}

}  // namespace casino::keno
