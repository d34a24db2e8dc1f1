#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

// Plays the hand that the game has chosen.
class VendrakePlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("Js Jh Jc 8d 9h"); }
    bool IsFeatureSeen() override { return DealingSystem::instance->GetHand(0).GetDealWinnings() > 0; }

    // Each hand is paid its own deal, and draws to the best of three.
    double WorkOutReturn() override {
        if (!BettingSystem::instance->EveryHandHasBonus()) return PokerPlayer::WorkOutReturn();
        const HoldWorth& worth = Worth();
        std::map<double, double> chanceOfWorth;
        double credits = 0;
        worth.ForEachDeal([&](const HoldWorth::Deal& deal) {
            const HoldWorth::Worths worths = worth.Of(deal.cards);
            chanceOfWorth[HoldWorth::BestOf(worths).worth] += deal.chance;
            credits += deal.chance * worths[HoldWorth::holdAll];
        });
        double below = 0;
        for (const auto& [best, chance] : chanceOfWorth) {
            credits += best * (std::pow(below + chance, 3) - std::pow(below, 3));
            below += chance;
        }
        return ReturnOf(credits);
    }
};

REGISTER_PLAYER(VendrakePlayer, Game::Vendrake);

}  // namespace
}  // namespace casino::poker
