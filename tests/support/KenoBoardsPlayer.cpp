#include "support/KenoBoardsPlayer.h"

#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"

using casino::keno::OBSorrelinKenoBettingSystem;

bool KenoBoardsPlayer::FitsOpenScene() { return casino::Instance<OBSorrelinKenoBettingSystem>() != nullptr; }

void KenoBoardsPlayer::PlaceBet(int bet) {
    if (bet == Stake::max) return Press("BetMax");
    const OBSorrelinKenoBettingSystem& bets = *casino::Instance<OBSorrelinKenoBettingSystem>();
    RaiseBetUntil([&] { return bets.GetBetAtIndex(bets.TotalBoardCount() - 1) == bet; });
}
