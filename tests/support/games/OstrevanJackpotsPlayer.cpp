#include <numeric>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class OstrevanJackpotsPlayer : public PokerPlayer {
    double Prize(HandResultType result, std::span<const int>) const override {
        if (!jackpots::IsWheelResult(result, Table().GetGameType()) ||
            !BettingSystem::instance->IsBonusBetActive(0))
            return 0;
        const jackpots::Weights& weights = *jackpots::WeightsOf(Table().family);
        return std::inner_product(weights.begin(), weights.end(), jackpots::winVals.begin(), 0.0) /
               std::reduce(weights.begin(), weights.end());
    }
};

REGISTER_PLAYER(OstrevanJackpotsPlayer, Game::OstrevanJackpots);

}  // namespace
}  // namespace casino::poker
