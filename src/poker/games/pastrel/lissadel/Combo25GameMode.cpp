#include "poker/games/pastrel/lissadel/Combo25GameMode.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(Combo25GameMode);

void Combo25GameMode::Describe(engine::Fields& fields) { fields("showsPSL", ShowPSL); }

void Combo25GameMode::OnPaytableSet(const Paytable& paytable) {
    using enum GameType;
    const GameType type = paytable.GetGameType();
    // The types that neither game offers leave the label as it was.
    if (type == TripleBonus || type == JokerPoker || type == None) return;
    Need<engine::Label>().SetText((ShowPSL ? "PSL " : "") + paytable.GetGameName());
}

}  // namespace casino::poker
