// The rows in force say all that Velloran pays.
#include "support/PokerPlayer.h"

namespace casino::poker {

namespace {

class VelloranPlayer : public PokerPlayer {
    void ForceFeature() override { ForceDeal("5h 6d 7h 8d 9h"); }
};

REGISTER_PLAYER(VelloranPlayer, Game::Velloran);

}  // namespace

}  // namespace casino::poker
