#include "poker/games/ostrevanjackpots/OstrevanJackpotPaytable.h"

#include "engine/core/Fields.h"
#include "poker/games/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotPaytable);

int OstrevanJackpotPaytable::BonusOn(HandResultType result) const {
    return jackpots::WheelResultBonus(result, GetGameType());
}

}  // namespace casino::poker
