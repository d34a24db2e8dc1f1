// Jorvask: three sevens, with a four and a three that add up to the fourth.
#include "support/PokerPlayer.h"

namespace casino::poker {
namespace {

class JorvaskPlayer : public PokerPlayer {
public:
    void ForceFeature() override { ForceDeal("7s 4h 7h 7c 3c"); }
};
REGISTER_PLAYER(JorvaskPlayer, Game::Jorvask, Game::Jorvask100);

}  // namespace
}  // namespace casino::poker
