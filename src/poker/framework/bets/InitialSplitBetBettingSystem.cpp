#include "poker/framework/bets/InitialSplitBetBettingSystem.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(InitialSplitBetBettingSystem);

void InitialSplitBetBettingSystem::Describe(engine::Fields& fields) {
    SplitBetBettingSystem::Describe(fields);
    fields("betOneAutoDeals", betOneAutoDeals)("betOnePlaysMaxBetSound", betOnePlaysMaxBetSound);
    fields("betAllHandsBetAllOnReset", betAllHandsBetAllOnReset)("betOneGoesOn", betOneGoesOn);
    fields("handsShowBonus", handsShowBonus);
}

BetLadder InitialSplitBetBettingSystem::Ladder() const {
    BetLadder ladder = SplitBetBettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.whenFull = betOneAutoDeals ? BetLadder::WhenFull::Deal : BetLadder::WhenFull::StartAgain;
    if (betAllHandsBetAllOnReset) ladder.betAllHandsRestart = BetLadder::Start::AllHands;
    if (betOneGoesOn) ladder.firstPressClears.betOne = false;
    ladder.handsShowBonus = handsShowBonus;
    ladder.fullBetPlaysMaxSound = betOnePlaysMaxBetSound;
    return ladder;
}

void InitialSplitBetBettingSystem::Press(BetButton button) {
    SplitBetBettingSystem::Press(button);
    Send<Message::HideGameOver>(true);
}

void InitialSplitBetBettingSystem::OnAutoDeal() {
    Send<PublicMessage::BetMax>(true);
    SplitBetBettingSystem::OnAutoDeal();
}

}  // namespace casino::poker
