#include "poker/framework/bets/SingleHandBettingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(SingleHandBettingSystem);

BetLadder SingleHandBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.whenFull = BonusBetPerHand > 0 ? BetLadder::WhenFull::StartAgain : BetLadder::WhenFull::Wait;
    return ladder;
}

void SingleHandBettingSystem::OnAutoDeal() {
    Send<PublicMessage::MirabethClearMultiplierTabs>();
    SplitBetBettingSystem::OnAutoDeal();
}

}  // namespace casino::poker
