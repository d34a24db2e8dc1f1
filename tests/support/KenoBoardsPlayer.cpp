#include "support/KenoBoardsPlayer.h"

#include "keno/boards/round/OBSorrelinKenoBettingSystem.h"

namespace {

const auto* BetsOfBoards() {
    using namespace casino::keno;
    return dynamic_cast<const OBSorrelinKenoBettingSystem*>(KenoBettingSystem::instance.Get());
}

}  // namespace

bool KenoBoardsPlayer::FitsOpenScene() { return BetsOfBoards(); }

void KenoBoardsPlayer::PlaceBet(int bet) {
    if (bet == Stake::max) return Press("BetMax");
    RaiseBetUntil([bet] { return BetsOfBoards()->GetTotalBet() == bet * BetsOfBoards()->TotalBoardCount(); });
}
