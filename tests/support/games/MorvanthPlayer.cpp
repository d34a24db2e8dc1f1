#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/morvanth/MorvanthRules.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class MorvanthPlayer : public PokerPlayer {
    // That hand 0's drawn cards are missing from a bonus pack makes no difference on average.
    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const int hands = PlacedBet().HandsPlayed();
        const HoldWorth& worth = Worth();
        return ReturnOf(worth.Average([&](const HoldWorth::Deal& deal) {
            const double multipliers = GetBonusHandsNumber(Table().family, deal.result, hands).total;
            return worth.Best(deal.cards).worth * (1 + multipliers / hands);
        }));
    }
};

REGISTER_PLAYER(MorvanthPlayer, Game::Morvanth);

}  // namespace
}  // namespace casino::poker
