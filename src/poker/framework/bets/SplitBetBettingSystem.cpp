#include "poker/framework/bets/SplitBetBettingSystem.h"

#include "engine/core/Fields.h"

namespace casino::poker {

REGISTER_COMPONENT(SplitBetBettingSystem);

void SplitBetBettingSystem::Describe(engine::Fields& fields) {
    BettingSystem::Describe(fields);
    fields("bonusHandByHand", BonusBetCanBeAppliedSeparately);
}

BetLadder SplitBetBettingSystem::Ladder() const {
    BetLadder ladder = BettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::CoinByCoin;
    ladder.bonusGoes =
        BonusBetCanBeAppliedSeparately ? BetLadder::Bonus::HandByHand : BetLadder::Bonus::AllAtOnce;
    ladder.whenFull = BetLadder::WhenFull::Deal;
    ladder.fullBetCountsAsBonus = true;
    return ladder;
}

}  // namespace casino::poker
