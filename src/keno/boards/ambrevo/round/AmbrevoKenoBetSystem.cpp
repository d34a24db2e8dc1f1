#include "keno/boards/ambrevo/round/AmbrevoKenoBetSystem.h"

#include "keno/core/KenoGame.h"

namespace casino::keno {

REGISTER_COMPONENT(AmbrevoKenoBetSystem);

void AmbrevoKenoBetSystem::SetInitialBet() {
    SetBets(TotalBoardCount(), initialBet);
    OnBetChanged.Raise(currentBet);
}

bool AmbrevoKenoBetSystem::IncreaseBet(int amount) {
    SetBets(TotalBoardCount(), (IsBetMax() ? 0 : currentBet) + amount);
    OnBetChange();
    return true;
}

// A bet opens no board for picking: the board's dashboard does.
void AmbrevoKenoBetSystem::OnBetChange() {
    if (!std::exchange(anyBetButtonPressed, true)) KenoGame::instance->ClearLastGame();
    OnBetChanged.Raise(currentBet);
}

}  // namespace casino::keno
