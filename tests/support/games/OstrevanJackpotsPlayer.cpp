#include "foundation/WeightedValuePicker.h"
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
        return AverageByWeight(jackpots::winVals, *jackpots::WeightsOf(Table().family));
    }
};

REGISTER_PLAYER(OstrevanJackpotsPlayer, Game::OstrevanJackpots);

}  // namespace
}  // namespace casino::poker
