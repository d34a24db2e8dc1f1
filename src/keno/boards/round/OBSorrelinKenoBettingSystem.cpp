#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"

#include "engine/core/Fields.h"
#include "keno/core/KenoPlayBar.h"

namespace casino::keno {

REGISTER_COMPONENT(OBSorrelinKenoBettingSystem);

void OBSorrelinKenoBettingSystem::Describe(engine::Fields& fields) {
    KenoBettingSystem::Describe(fields);
    fields("totalBoardCount", totalBoardCount);
}

int OBSorrelinKenoBettingSystem::GetBetAtIndex(int index) const {
    return index >= 0 && index < boardsWithBet ? currentBet : 0;
}

int OBSorrelinKenoBettingSystem::GetTotalBet() const { return boardsWithBet * currentBet; }

void OBSorrelinKenoBettingSystem::DisplayBet() { KenoPlayBar::instance->SetBetLabel(GetTotalBet()); }

void OBSorrelinKenoBettingSystem::SetBets(int boards, int bet) {
    boardsWithBet = boards;
    currentBet = bet;
    DisplayBet();
}

void OBSorrelinKenoBettingSystem::SetInitialBet() {
    SetBets(initialBet > 0 ? totalBoardCount : 0, initialBet);
    IncreaseBet(1);
}

bool OBSorrelinKenoBettingSystem::IncreaseBet(int amount) {
    if (boardsWithBet < totalBoardCount)
        SetBets(boardsWithBet + 1, amount);
    else if (IsBetMax())
        SetBets(1, 1);
    else
        SetBets(totalBoardCount, currentBet + amount);
    OnBetChange();
    return true;
}

void OBSorrelinKenoBettingSystem::MaxBet() {
    SetBets(totalBoardCount, maxBet);
    OnBetChange();
    OnBetMaxPressed.Raise();
}

}  // namespace casino::keno
