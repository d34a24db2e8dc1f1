#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/pays/Paytable.h"
#include "poker/games/bonuses/ravensel/RVS_Rules.h"
#include "support/PokerPlayer.h"
#include "support/games/FreshDraw.h"

namespace casino::poker {
namespace {

class RavenselPlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("Qs Qh Qc 4h 9c"); }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const int hands = PlacedBet().HandsPlayed();
        const FrenzyLadder ladder = FrenzyLadderFor(Table().family, hands);
        double extra = 0, weights = 0;
        for (int count = ladder.fewest; const int weight : ladder.weights) {
            extra += weight * count++;
            weights += weight;
        }

        const HoldWorth& worth = Worth();
        std::array<double, ranksInSuit> ofOtherHand{};
        for (int rank = 0; rank < ranksInSuit; ++rank)
            ofOtherHand[rank] = AverageFreshDraw(worth, {rank, rank + 13, rank + 26},
                                                 [&](HandResultType result) { return PayFor(result); });

        return worth.Average([&](const HoldWorth::Deal& deal) {
            const std::optional<int> rank = FrenzyRank(deal.cards);
            if (!rank) return hands * worth.Best(deal.cards).worth;
            HoldWorth::Hold three = 0;
            for (int slot = 0; slot < handSize; ++slot)
                three |= (deal.cards[slot] % ranksInSuit == *rank) << slot;
            return worth.Of(deal.cards)[three] + (hands - 1 + extra / weights) * ofOtherHand[*rank];
        }) / PlacedBet().Total();
    }
};

REGISTER_PLAYER(RavenselPlayer, Game::Ravensel);

}  // namespace
}  // namespace casino::poker
