#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/round/GameStateManagerBehaviour.h"
#include "poker/games/wheels/lindmere/LindmereBonusManager.h"
#include "poker/games/wheels/lindmere/LindmereRules.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class LindmerePlayer : public PokerPlayer {
    bool IsFeatureSeen() override {
        return IsAtRest() && GameStateManagerBehaviour::GetGameSpecificWinnings() > 0;
    }

    // The wheel is earned by the deal, so it does not affect the holds.
    double WorkOutReturn() override {
        const double chance = Worth().Average([](const HoldWorth::Deal& deal) {
            return LindmereBonusManager::DoesEvalAwardBonus(deal.result) ? 1. : 0.;
        });
        return PokerPlayer::WorkOutReturn() + chance * AverageTurn(false) / PlacedBet().Total();
    }

    static double AverageTurn(bool isRespin) {
        const auto weights =
            lindmere::GetSegmentWeights(BettingSystem::instance->GetNumberOfHandsAvailable(), isRespin);
        double sum = isRespin ? 0 : weights[lindmere::WheelRespinSegment] * AverageTurn(true);
        for (int segment = 0; segment < std::ssize(weights); ++segment)
            sum += weights[segment] * lindmere::GetWinForSegment(segment, isRespin);
        return sum / std::reduce(weights.begin(), weights.end());
    }
};

REGISTER_PLAYER(LindmerePlayer, Game::Lindmere);

}  // namespace
}  // namespace casino::poker
