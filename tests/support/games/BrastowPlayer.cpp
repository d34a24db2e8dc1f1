#include "foundation/Instance.h"
#include "poker/features/multipliers/NextGameMultipliers.h"
#include "poker/games/wheels/brastow/BrastowAwards.h"
#include "poker/games/wheels/brastow/BrastowDealingSystem.h"
#include "support/NextHandPlayer.h"

namespace casino::poker {
namespace {

class BrastowPlayer : public NextHandPlayer {
    void ForceFeature() override { ForceDeal("Ks Kh Kc 4h 4c"); }
    bool IsFeatureSeen() override {
        const Hand& first = DealingSystem::instance->GetHand(0);
        return IsAtRest() && first.GetResult() == BrastowDealingSystem::GetActivatingResult();
    }

    // The wheel's credits are multiplied with the pay, so they count as a part of it.
    void Weigh(HoldWorth& worth) override {
        spinCredits = spinMultiplier = 0;
        const std::vector<WheelPrize> prizes = Instance<BrastowDealingSystem>()->GetPrizes();
        double total = 0;
        for (const WheelPrize& prize : prizes) total += prize.weight;
        for (const auto& [award, weight] : prizes) {
            spinCredits += weight / total * (IsMultiplierAward(award) ? 0 : award);
            spinMultiplier += weight / total * (IsMultiplierAward(award) ? award : 1);
        }
        NextHandPlayer::Weigh(worth);
    }
    double Prize(HandResultType result, std::span<const int>) const override {
        return Spins(result) ? spinCredits : 0;
    }

    double AverageMultiplier(const Chances& chances) const override {
        double average = 0;
        for (const HandResultType result : Results())
            average += chances[result] *
                       (Spins(result) ? spinMultiplier
                                      : ZephrinMultiplier(Table().family, PlacedBet().HandsPlayed(), result));
        return average;
    }

    static bool Spins(HandResultType result) {
        return Instance<BrastowDealingSystem>()->EarnsSpin(0, result);
    }

    double spinCredits = 0, spinMultiplier = 0;  // on average
};

REGISTER_PLAYER(BrastowPlayer, Game::Brastow);

}  // namespace
}  // namespace casino::poker
