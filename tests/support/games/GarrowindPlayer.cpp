#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/multipliers/garrowind/MultiplierTable.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class GarrowindPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        if (!BettingSystem::instance->IsBonusBetActive()) return PokerPlayer::WorkOutReturn();
        const std::array<double, 5> multipliers = MultipliersByAces();
        const HoldWorth& worth = Worth();
        return ReturnOf(worth.Average([&](const HoldWorth::Deal& deal) {
            const auto aces =
                std::ranges::count(deal.cards, C_A, [](int card) { return card % ranksInSuit; });
            return worth.Best(deal.cards).worth * multipliers[aces];
        }));
    }

    // On average over the suits that the aces can have; what a deal is worth does not depend on those.
    static std::array<double, 5> MultipliersByAces() {
        std::array<double, 5> averages{1};
        for (int aces = 1; aces <= 4; ++aces)
            for (int highest = aces - 1; highest < 4; ++highest)
                averages[aces] +=
                    garrowind::MultiplierTable::Of(Table().family)->GetCell(aces, highest).GetAverage() *
                    static_cast<double>(choose[highest][aces - 1]) / static_cast<double>(choose[4][aces]);
        return averages;
    }
};

REGISTER_PLAYER(GarrowindPlayer, Game::Garrowind);

}  // namespace
}  // namespace casino::poker
