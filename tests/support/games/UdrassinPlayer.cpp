#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/multipliers/udrassin/UdrassinGameStateController.h"
#include "support/PokerPlayer.h"

namespace casino::poker {

namespace {

class UdrassinPlayer : public PokerPlayer {
    // Before the draw, so that a player can leave between the holds and the multiplier.
    void ForceFeature() override {
        Force(Win::Good);
        Instance<UdrassinGameStateController>()->forcedRoll->Force(2);
    }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->IsBonusBetActive()) return PokerPlayer::WorkOutReturn();
        constexpr double averageSum = 7;
        const auto [none, onDeal, onDraw] = UdrassinGameStateController::rollWeights;
        return PokerPlayer::WorkOutReturn() * (none + (onDeal + onDraw) * averageSum) /
               (none + onDeal + onDraw);
    }
};

REGISTER_PLAYER(UdrassinPlayer, Game::Udrassin);

}  // namespace

}  // namespace casino::poker
