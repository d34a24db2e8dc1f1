#include "poker/games/bonuses/yarrowen/YarrowenSplitBettingSystem.h"

#include "poker/framework/dealing/DealingSystem.h"

namespace casino::poker {

REGISTER_COMPONENT(YarrowenSplitBettingSystem);

BetLadder YarrowenSplitBettingSystem::Ladder() const {
    BetLadder ladder = BettingSystem::Ladder();
    ladder.climb = BetLadder::Climb::HandByHand;
    ladder.side = BetLadder::Side::Alongside;
    ladder.sideMaximum = MaximumBetPerHand;
    return ladder;
}

int YarrowenSplitBettingSystem::GetDealHandsBet() const {
    return static_cast<int>(
        std::ranges::count_if(GetBet().hands, [](const HandBet& hand) { return hand.side > 0; }));
}

void YarrowenSplitBettingSystem::PassBetOn(int index, const HandBet& stake) {
    BettingSystem::PassBetOn(index, stake);
    DealingSystem::instance->SetHandBetOnDeal(index, stake.side);
}

}  // namespace casino::poker
