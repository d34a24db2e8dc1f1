#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/multipliers/gallowin/GallowinOdds.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class GallowinPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const GallowinOdds& odds = GallowinOdds::Of(Table().family);
        const double multiplier = (odds.Average(0) + odds.Average(1) + odds.Average(2)) / 3;
        const HoldWorth& worth = Worth();
        return ReturnOf(worth.Average([&](const HoldWorth::Deal& deal) {
            return worth.Best(deal.cards).worth * (deal.result == HandResultType::Nothing ? 1 : multiplier);
        }));
    }
};

REGISTER_PLAYER(GallowinPlayer, Game::Gallowin);

}  // namespace
}  // namespace casino::poker
