#include "poker/games/pastrel/lissadel/Combo25GameMode.h"

#include "engine/core/Fields.h"
#include "engine/ui/Label.h"

namespace casino::poker {

REGISTER_COMPONENT(Combo25GameMode);

void Combo25GameMode::Describe(engine::Fields& fields) { fields("showsPSL", ShowPSL); }

void Combo25GameMode::OnPaytableSet(const Paytable& paytable) {
    static constexpr std::pair<GameType, const char*> names[]{
        {GameType::Jacks, "Jacks or Better"},
        {GameType::BonusDeluxe, "Bonus Deluxe"},
        {GameType::Bonus, "Bonus Poker"},
        {GameType::DoubleBonus, "Double Bonus"},
        {GameType::DoubleDoubleBonus, "Double Double Bonus"},
        {GameType::TripleDoubleBonus, "Triple Double Bonus"},
        {GameType::Deuces, "Deuces Wild"},
        {GameType::DeucesWildBonus, "Deuces Wild Bonus"},
    };
    for (const auto& [type, name] : names)
        if (type == paytable.GetGameType())
            Need<engine::Label>().SetText(std::string(ShowPSL ? "PSL " : "") + name);
}

}  // namespace casino::poker
