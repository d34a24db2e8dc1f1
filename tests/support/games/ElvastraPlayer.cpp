#include <numeric>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/wheels/elvastra/Slices.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class ElvastraPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        const BettingSystem& bets = *BettingSystem::instance;
        return PokerPlayer::WorkOutReturn() +
               (bets.EveryHandHasBonus() ? AwardOfADeal() / bets.GetTotalBet() : 0);
    }

    // What a wheel pays, divided by the number of deals that it takes to fill it.
    double AwardOfADeal() {
        struct {
            double chance = 0, credits = 0;
        } one, all;
        Worth().ForEachDeal([&](const HoldWorth::Deal& deal) {
            const elvastra::Earned earned = elvastra::pickSegmentAmount(deal.cards);
            if (earned.value == 0) return;
            auto& kind = earned.fillsAll ? all : one;
            kind.chance += deal.chance;
            kind.credits += deal.chance * earned.value;
        });

        const double any = one.chance + all.chance;
        double reached = 1, deals = 0, filled = 0;
        for (auto empty = std::ranges::count(elvastra::jackpots, 0); empty > 0; --empty) {
            deals += reached / any;
            filled += reached * (one.credits + static_cast<double>(empty) * all.credits) / any;
            reached *= one.chance / any;
        }
        const auto& weights = elvastra::weights;
        const int jackpots =
            std::inner_product(weights.begin(), weights.end(), elvastra::jackpots.begin(), 0);
        return (weights[0] * filled + jackpots) / std::reduce(weights.begin(), weights.end()) / deals;
    }
};

REGISTER_PLAYER(ElvastraPlayer, Game::Elvastra);

}  // namespace
}  // namespace casino::poker
