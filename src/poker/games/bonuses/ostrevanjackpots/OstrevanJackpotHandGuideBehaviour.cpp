#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotHandGuideBehaviour.h"

#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotHandGuideBehaviour);

bool OstrevanJackpotHandGuideBehaviour::EarnsBonus(GameType type) const {
    return jackpots::IsWheelResult(Hand, type);
}

}  // namespace casino::poker
