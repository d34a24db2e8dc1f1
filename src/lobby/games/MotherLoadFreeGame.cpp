#include "lobby/games/MotherLoadFreeGame.h"

namespace casino {

REGISTER_COMPONENT(MotherLoadFreeGame);

}  // namespace casino
