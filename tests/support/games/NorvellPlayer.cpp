#include "poker/features/sixcards/SixCardPays.h"
#include "poker/framework/bets/BettingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class NorvellPlayer : public PokerPlayer {
    bool IsFeatureSeen() override {
        return DealingSystem::instance->Hands.back()->Need<SixCardHand>().GetExtraCard().has_value();
    }

    void Weigh(HoldWorth& worth) override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::Weigh(worth);
        SixCardPays pays;
        worth.SetPays([&](HandResultType, std::span<const int> six) { return pays.Of(six.data()); }, 6);
    }
};

REGISTER_PLAYER(NorvellPlayer, Game::Norvell);

}  // namespace
}  // namespace casino::poker
