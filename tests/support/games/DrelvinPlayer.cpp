#include "foundation/WeightedValuePicker.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/wheels/drelvin/DrelvinActivation.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class DrelvinPlayer : public PokerPlayer {
    double WorkOutReturn() override {
        const BettingSystem& bets = *BettingSystem::instance;
        if (!bets.EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const bool isWild = bets.doesUseWildcards();
        const double wheels = Worth().Average([isWild](const HoldWorth::Deal& deal) {
            const auto prizes = DrelvinActivation::GetPrizes(
                DrelvinActivation::GetBonusActivation(deal.result, isWild), isWild);
            return AverageByWeight(prizes, DrelvinActivation::segmentWeights);
        });
        return PokerPlayer::WorkOutReturn() + wheels / bets.GetTotalBet();
    }
};

REGISTER_PLAYER(DrelvinPlayer, Game::Drelvin);

}  // namespace
}  // namespace casino::poker
