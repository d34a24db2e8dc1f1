#include "foundation/WeightedValuePicker.h"
#include "poker/games/multipliers/brenthos/BrenthosBonusFeature.h"
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class BrenthosPlayer : public PokerPlayer {
    using Feature = BrenthosBonusFeature;

    void ForceFeature() override {
        Feature::instance->SetBadge(0, 8);
        Force(Win::Good);
    }

    // Each hand's badge comes from the draw of one deal. All badges are equally likely, so it makes no
    // difference that Tamsorel draws them again at every move.
    double WorkOutReturn() override {
        const double average = AverageByWeight(Feature::values, Feature::weights);
        return PokerPlayer::WorkOutReturn() * (Feature::BonusEnabled() ? average : 1);
    }
};

REGISTER_PLAYER(BrenthosPlayer, Game::Brenthos, Game::Tamsorel);

}  // namespace
}  // namespace casino::poker
