#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotPaytable.h"

#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotPaytable);

int OstrevanJackpotPaytable::BonusOn(HandResultType result) const {
    return jackpots::WheelResultBonus(result, GetGameType());
}

}  // namespace casino::poker
