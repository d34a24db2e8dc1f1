#include "poker/games/multipliers/vantrel/VantrelTables.h"
#include "support/NextHandPlayer.h"

namespace casino::poker {
namespace {

class VantrelPlayer : public NextHandPlayer {
    // A hand's games fall into runs: one game at 1, or a streak, whose rest is raised to the highest
    // multiplier by any result that would have begun one.
    double AverageMultiplier(const Chances& chances) const override {
        constexpr int highest = 12;
        const auto streakOf = [](HandResultType result) {
            return VantrelStreak(Table().family, PlacedBet().HandsPlayed(), result);
        };
        double noStreak = 0;
        for (const HandResultType result : Results())
            if (streakOf(result).empty()) noStreak += chances[result];

        double multipliers = noStreak, games = noStreak;
        for (const HandResultType result : Results()) {
            double notRaised = 1;
            for (const int multiplier : streakOf(result)) {
                multipliers += chances[result] * std::lerp(highest, multiplier, notRaised);
                games += chances[result];
                notRaised *= noStreak;
            }
        }
        return multipliers / games;
    }
};

REGISTER_PLAYER(VantrelPlayer, Game::Vantrel);

}  // namespace
}  // namespace casino::poker
