#include "keno/cards/round/KorvelleKenoGame.h"

#include "keno/cards/round/KorvelleKenoBettingSystem.h"
#include "keno/cards/round/KorvelleKenoCardManager.h"
#include "keno/cards/round/KorvelleKenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(KorvelleKenoGame);

void KorvelleKenoGame::OnEnable() {
    KenoGame::OnEnable();
    Listen(KorvelleKenoPlayBar::OnStartPressed, &KorvelleKenoGame::OnStartPressed);
}

int KorvelleKenoGame::GetWinnings() const {
    return KorvelleKenoCardManager::instance->GetAvailableWinnings();
}

bool KorvelleKenoGame::CanStart() const {
    return KorvelleKenoCardManager::instance->AcceptsInput() &&
           KorvelleKenoBettingSystem::instance->CanStartRound();
}

void KorvelleKenoGame::OnStartPressed() {
    for (const auto& card : KorvelleKenoCardManager::instance->GetAvailableCards())
        if (card->GetBet() < 1 && card->Picks() > 0) card->ClearPicks();
}

void KorvelleKenoGame::ClearLastGame() {
    KorvelleKenoCardManager::instance->EraseAllDrawn();
    KenoGame::ClearLastGame();
}

}  // namespace casino::keno
