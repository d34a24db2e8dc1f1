#include "poker/framework/bets/RisingBettingSystem.h"

#include "poker/framework/round/GameStateManagerBehaviour.h"

namespace casino::poker {

REGISTER_COMPONENT(RisingBettingSystem);

BetLadder RisingBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.whenFull = BetLadder::WhenFull::StartAgain;
    ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    ladder.firstPressClears.betOne = false;
    ladder.firstPressAddsBonus = false;
    ladder.beginsAnewWhenShort = true;
    ladder.handsShowBonus = false;
    return ladder;
}

void RisingBettingSystem::OnEnable() {
    SplitBetBettingSystem::OnEnable();
    ListenTo<Message::TestBetButtons>(&RisingBettingSystem::FallWhenShort);
}

void RisingBettingSystem::FallWhenShort() {
    const int credits = GameStateManagerBehaviour::GetCash();
    if (TakesBets() && credits > 0 && credits < GetTotalBet()) SetBet(LowestBet());
}

}  // namespace casino::poker
