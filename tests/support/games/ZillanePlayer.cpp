#include <algorithm>
#include <map>

#include "foundation/WeightedValuePicker.h"
#include "poker/framework/bets/BettingSystem.h"
#include "poker/framework/dealing/DealingSystem.h"
#include "poker/games/multipliers/zillane/ZillaneBonusManager.h"
#include "support/PokerPlayer.h"

namespace casino::poker {

namespace {

class ZillanePlayer : public PokerPlayer {
    void ForceFeature() override {
        ForceDeal("Js Jh Jd 4c 9h");
        DealingSystem::instance->Object().Parent()->Need("ForcedBurst").Need<ForcingButton>().Force(0);
    }

    // The first animals are drawn ahead of any round.
    void Reshuffle() override {
        PokerPlayer::Reshuffle();
        ZillaneBonusManager::instance->ResetMultipliers();
    }

    bool IsFeatureSeen() override { return IsAtRest() && DealingSystem::instance->GetHandMultiplier(0) > 1; }

    // All that the meters are fed comes out in bursts. A burst replaces the multiplier 1 of every hand, but
    // the new animal's meter starts with 1 for each hand, so the two cancel out. Only the number of golden
    // pigs has to be found by playing the meters.
    double WorkOutReturn() override {
        const double plain = PokerPlayer::WorkOutReturn();
        if (!BettingSystem::instance->EveryHandHasBonus()) return plain;
        const ZillaneMultiplier& rules = ZillaneMultiplier::Of(Table().family);
        std::array<double, 16> chances{};
        double fed = 0;
        Worth().ForEachDeal([&](const HoldWorth::Deal& deal) {
            const int amount = rules.GrowthFor(deal.result, deal.cards).amount;
            chances.at(amount) += deal.chance;
            fed += amount * deal.chance;
        });
        std::array<int, 16> weights{};
        std::ranges::transform(chances, weights.begin(),
                               [](double chance) { return static_cast<int>(chance * 1e8); });

        constexpr int deals = 1'000'000;
        const int hands = PlacedBet().HandsPlayed();
        engine::Random random(1);
        ZillaneMeters meters = ZillaneMeters::Fresh(hands, random);
        for (int deal = 0; deal < deals; ++deal) {
            if (const auto side = rules.DrawBurst(meters, random)) {
                meters.Restart(*side, hands, false, random);
                if (meters.animals[*side] == ZillaneAnimal::goldenPig)
                    fed += double{ZillaneMeters::bonusRestart} / deals;
            }
            const int amount = casino::DrawByWeight(weights, random);
            meters.Grow(random.Range(0, 2), amount);
        }
        return plain * (1 + fed / hands);
    }
};

REGISTER_PLAYER(ZillanePlayer, Game::Zillane);

}  // namespace

}  // namespace casino::poker
