#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/reels/quelder/QuelderMultiplierManager.h"
#include "poker/games/reels/quelder/QuelderRules.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// It holds as at the plain table. What a line earns in one game says nothing of how it ends in the next.
class QuelderPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        if (!BettingSystem::instance->IsBonusBetActive()) return PokerPlayer::WorkOutReturn();
        const Chances chances = Worth().AverageChances();
        double multiplier = 0;
        for (const HandResultType result : Worth().Results())
            multiplier += chances[result] * QuelderMultiplier(Table().family, result);
        return PokerPlayer::WorkOutReturn() * multiplier;
    }

    bool IsFeatureSeen() override {
        return DealingSystem::instance->GetLineHandWin(0, 0) > 0 &&
               QuelderMultiplierManager::instance->GetCurrentMultiplier(0) > 1;
    }
};

REGISTER_PLAYER(QuelderPlayer, Game::Quelder);

}  // namespace
}  // namespace casino::poker
