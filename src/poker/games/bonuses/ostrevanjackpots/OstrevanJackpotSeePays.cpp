#include "poker/games/bonuses/ostrevanjackpots/OstrevanJackpotSeePays.h"

#include <fmt/format.h>

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"
#include "poker/games/bonuses/ostrevanjackpots/JackpotRules.h"

namespace casino::poker {

REGISTER_COMPONENT(OstrevanJackpotSeePays);

void OstrevanJackpotSeePays::Describe(engine::Fields& fields) {
    ScrollingSeePaysTable::Describe(fields);
    fields("info", info);
}

void OstrevanJackpotSeePays::OnPaytableSet(const Paytable& paytable) {
    ScrollingSeePaysTable::OnPaytableSet(paytable);
    const bool isFourOfAKind = jackpots::IsWheelResult(HandResultType::FourOfAKind, paytable.GetGameType());
    info->SetText(fmt::format(
        "At a bet of 7, {} spins the wheel as well.",
        isFourOfAKind ? "every four of a kind" : "a hand with four deuces or a royal flush with deuces"));
}

}  // namespace casino::poker
