#include <map>
#include <numeric>

#include "poker/framework/bets/BettingSystem.h"
#include "poker/games/bonuses/ismeral/IsmeralBonusManager.h"
#include "support/PokerPlayer.h"

namespace casino::poker {

namespace {

class IsmeralPlayer : public PokerPlayer {
    using States = std::map<ismeral::FreeGames, double>;

    void ForceFeature() override {
        Force(Win::Good);
        IsmeralBonusManager::Get().forcedGames->Force(3);
    }
    bool IsFeatureSeen() override { return IsmeralBonusManager::InBonus(); }

    double WorkOutReturn() override {
        if (!BettingSystem::instance->IsBonusBetActive()) return PokerPlayer::WorkOutReturn();
        static const double ofFreeGames = [] {
            double sum = 0;
            for (int game = 0; game < ismeral::mostGames; ++game) sum += AverageMultiplierOf(game);
            return sum;
        }();
        return PokerPlayer::WorkOutReturn() * (1 + ofFreeGames / ismeral::triggerDenominator);
    }

    // The average multiplier of one free game, counting 0 where the free games end before it. The other
    // multipliers in the queue do not affect it, and are forgotten.
    static double AverageMultiplierOf(int game) {
        States now;
        AddAwards(now, {}, 1);
        double average = 0;
        while (!now.empty()) {
            States next;
            for (const auto& [before, chance] : now) {
                if (before.Left() == 0) continue;
                ismeral::FreeGames after = before;
                const int multiplier = after.Play();
                if (before.played == game) {
                    average += chance * multiplier;
                    continue;
                }
                for (int place = 0; place < std::ssize(after.multipliers); ++place)
                    if (after.played + place != game) after.multipliers[place] = 0;
                const double retriggers = ismeral::retriggerPercentage / 100.0;
                next[after] += chance * (1 - retriggers);
                AddAwards(next, after, chance * retriggers);
            }
            now = std::move(next);
        }
        return average;
    }

    static void AddAwards(States& chances, const ismeral::FreeGames& before, double chance) {
        using namespace ismeral;
        const int weights = std::reduce(gameWeights.begin(), gameWeights.end()) *
                            std::reduce(multiplierWeights.begin(), multiplierWeights.end());
        for (size_t games = 0; games < awardedGames.size(); ++games)
            for (size_t multiplier = 0; multiplier < awardedMultipliers.size(); ++multiplier) {
                FreeGames after = before;
                after.Add({awardedGames[games], awardedMultipliers[multiplier]});
                chances[after] += chance * gameWeights[games] * multiplierWeights[multiplier] / weights;
            }
    }
};

REGISTER_PLAYER(IsmeralPlayer, Game::Ismeral);

}  // namespace

}  // namespace casino::poker
