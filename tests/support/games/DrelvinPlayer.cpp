#include <numeric>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/wheels/drelvin/DrelvinActivation.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class DrelvinPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        const BettingSystem& bets = *BettingSystem::instance;
        if (!bets.EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const bool isWild = bets.doesUseWildcards();
        const double wheels = Worth().Average([isWild](const HoldWorth::Deal& deal) {
            const auto& weights = DrelvinActivation::segmentWeights;
            const auto prizes = DrelvinActivation::GetPrizes(
                DrelvinActivation::GetBonusActivation(deal.result, isWild), isWild);
            return std::inner_product(weights.begin(), weights.end(), prizes.begin(), 0.0) /
                   std::reduce(weights.begin(), weights.end());
        });
        return PokerPlayer::WorkOutReturn() + wheels / bets.GetTotalBet();
    }
};

REGISTER_PLAYER(DrelvinPlayer, Game::Drelvin);

}  // namespace
}  // namespace casino::poker
