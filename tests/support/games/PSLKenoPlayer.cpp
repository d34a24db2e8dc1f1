// PSL keno: a win under a multiplier that is forced on the pick screen.
#include "engine/play/Driver.h"
#include "keno/cards/psl/PSLKenoGame.h"
#include "support/KenoCardsPlayer.h"

namespace casino::keno {
namespace {

class PSLKenoPlayer : public KenoCardsPlayer {
public:
    void ForceFeature() override {
        Force(Win::Good);
        engine::Driver::Get<engine::Button>("MultiplierButton").OnClick.Raise();
    }
    bool IsFeatureSeen() override { return Instance<PSLKenoGame>()->GetPSLMultiplier() > 1; }
};
REGISTER_PLAYER(PSLKenoPlayer, Game::PSLKeno);

}  // namespace
}  // namespace casino::keno
