#include "poker/framework/bets/ComplexBetHandBettingSystem.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(ComplexBetHandBettingSystem);

void ComplexBetHandBettingSystem::Describe(engine::Fields& fields) {
    BasicBetHandBettingSystem::Describe(fields);
    fields("fixedBonusBet", FixedBonusBet);
}

BetLadder ComplexBetHandBettingSystem::Ladder() const {
    BetLadder ladder = BasicBetHandBettingSystem::Ladder();
    if (FixedBonusBet > 0) ladder.fixedBonuses = {FixedBonusBet};
    ladder.fixedBonusGoes = BetLadder::Fixed::WithTheHands;
    ladder.climb = BetLadder::Climb::AllHandsFirst;
    ladder.bonusGoes = BetLadder::Bonus::AllAtOnce;
    ladder.initial = BetLadder::Start::FirstHand;
    ladder.betMaxCountsAsPress = true;
    return ladder;
}

}  // namespace casino::poker
