#include "poker/games/wheels/drelvin/DrelvinBettingSystem.h"

#include "engine/core/Fields.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(DrelvinBettingSystem);
REGISTER_COMPONENT(DrelvinBettingSystemInterface);

BetLadder DrelvinBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    ladder.firstPressClears.betOne = false;
    ladder.handsShowBonus = false;
    return ladder;
}

Bet DrelvinBettingSystem::NextBet(BetButton button, const Bet& from) const {
    const Bet next = SplitBetBettingSystem::NextBet(button, from);
    if (button != BetButton::BetOne) return next;
    // The first press of a round does not add the bonus.
    const bool startsAgain =
        next.Total() > GameStateManagerBehaviour::GetCash() || (IsFirstPress() && Ladder().IsFull(next));
    return startsAgain ? Ladder().InitialBet() : next;
}

void DrelvinBettingSystem::OnBetSet() {
    if (std::exchange(isCurrentlyBetMax, IsMaxBet()) == IsMaxBet()) return;
    if (isCurrentlyBetMax)
        Send<Message::EnableStopLight>(true);
    else
        Send<Message::DisableStopLight>();
}

bool DrelvinBettingSystemInterface::TestBetButtons() {
    BettingSystem& bets = *BettingSystem::instance;
    const int credits = GameStateManagerBehaviour::GetCash();
    if (GameStateManagerBehaviour::GetState() == GameStateType::WaitingForDeal && credits > 0 &&
        credits < bets.GetTotalBet())
        bets.SetBet(bets.Ladder().InitialBet());
    return SplitBettingSystemInterfaceBehaviour::TestBetButtons();
}

}  // namespace casino::poker
