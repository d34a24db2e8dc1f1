#include "keno/cards/cavrelle/CavrelleKenoBettingSystem.h"

#include "keno/cards/round/KorvelleKenoCardManager.h"

namespace casino::keno {

REGISTER_COMPONENT(CavrelleKenoBettingSystem);

void CavrelleKenoBettingSystem::IncreaseBetAll(int amount) {
    KorvelleKenoCardManager::instance->SwitchBoard(KorvelleKenoCardManager::View::GameBoard);
    BeginBetChange();
    for (int& bet : currentBets) Raise(bet, amount);
    OnBetChange();
}

void CavrelleKenoBettingSystem::MaxBet() {
    KorvelleKenoCardManager::instance->SwitchBoard(KorvelleKenoCardManager::View::GameBoard);
    KorvelleKenoBettingSystem::MaxBet();
}

}  // namespace casino::keno
