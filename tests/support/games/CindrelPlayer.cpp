#include "foundation/Instance.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/wheels/wexmoor/WexmoorDealingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class CindrelPlayer : public PokerPlayer {
protected:
    virtual int CreditsOf(int amount) const { return amount; }

private:
    double Prize(HandResultType, std::span<const int> cards) const override {
        std::array<int, ranksInSuit> ofRank{};
        for (const int code : cards)
            if (++ofRank[code % ranksInSuit] == 4 && BettingSystem::instance->IsBonusBetActive(0))
                return AveragePrize();
        return 0;
    }

    double AveragePrize() const {
        double sum = 0, weights = 0;
        for (const WheelPrize& prize : Instance<CindrelDealingSystem>()->GetPrizes()) {
            sum += prize.weight * CreditsOf(prize.amount);
            weights += prize.weight;
        }
        return sum / weights;
    }
};

// A jackpot counts as what it begins with, since its growth is lost when the player leaves. `rounds` never
// leaves, and returns 1.1 points more.
class WexmoorPlayer : public CindrelPlayer {
    int CreditsOf(int amount) const override {
        const std::optional<MajorMinorProgressive> level = WexmoorDealingSystem::JackpotOf(amount);
        return level ? MajorMinorProgressiveCoordinator::instance->Controller().GetValue(*level) : amount;
    }
};

REGISTER_PLAYER(CindrelPlayer, Game::Cindrel);
REGISTER_PLAYER(WexmoorPlayer, Game::Wexmoor);

}  // namespace
}  // namespace casino::poker
