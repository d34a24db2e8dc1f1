#include "poker/features/multipliers/NextGameMultipliers.h"
#include "support/NextHandPlayer.h"

namespace casino::poker {
namespace {

class ZephrinPlayer : public NextHandPlayer {
    double AverageMultiplier(const Chances& chances) const override {
        double average = 0;
        for (const HandResultType result : Results())
            average += chances[result] * ZephrinMultiplier(Table().family, PlacedBet().HandsPlayed(), result);
        return average;
    }
};

REGISTER_PLAYER(ZephrinPlayer, Game::Zephrin);

}  // namespace
}  // namespace casino::poker
