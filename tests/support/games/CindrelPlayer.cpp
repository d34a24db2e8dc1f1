#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/cindrel/CindrelDealingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class CindrelPlayer : public PokerPlayer {
    double Prize(HandResultType, std::span<const int> cards) const override {
        std::array<int, 13> ofRank{};
        for (const int code : cards)
            if (++ofRank[code % 13] == 4 && BettingSystem::instance->IsBonusBetActive(0))
                return AveragePrize();
        return 0;
    }

    double AveragePrize() const {
        double sum = 0, weights = 0;
        for (const WheelPrize& prize : Instance<CindrelDealingSystem>()->GetPrizes()) {
            sum += prize.weight * prize.amount;
            weights += prize.weight;
        }
        return sum / weights;
    }
};

REGISTER_PLAYER(CindrelPlayer, Game::Cindrel);

}  // namespace
}  // namespace casino::poker
