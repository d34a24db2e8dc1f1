// Black Jack: four of a kind with a black jack.
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class BlackJackPlayer : public PokerPlayer {
public:
    void ForceFeature() override { ForceDeal("As Ah Ac Ad Js"); }
};
REGISTER_PLAYER(BlackJackPlayer, Game::BlackJack);

}  // namespace
}  // namespace casino::poker
