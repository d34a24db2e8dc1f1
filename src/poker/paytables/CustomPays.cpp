#include "poker/paytables/CustomPays.h"

#include "poker/paytables/PaytableLabels.h"

namespace casino::poker {

std::vector<FamilyPaytable> StandardCustomPays() {
    using enum GameFamily;
    const struct {
        GameType type;
        std::vector<GameFamily> families;
    } groups[] = {
        {GameType::Jacks, {F0SF0, F0SF1, F0SF2, F0SF3, F0SF4, F0SF5}},
        {GameType::Bonus, {F1SF0, F1SF1, F1SF2}},
        {GameType::BonusDeluxe, {F2SF0, F2SF5, F2SF1, F2SF2, F2SF3, F2SF4}},
        {GameType::DoubleBonus, {F3SF0, F3SF1, F3SF6, F3SF2, F3SF3, F3SF7, F3SF4}},
        {GameType::DoubleDoubleBonus, {F4SF0, F4SF1, F4SF2, F4SF3, F4SF4, F4SF5}},
        {GameType::TripleDoubleBonus, {F7SF0, F7SF1, F7SF5, F7SF2, F7SF3, F7SF4}},
        {GameType::TripleBonus, {F112SF0, F112SF1, F112SF2}},
        {GameType::Deuces, {F9SF0, F9SF8, F9SF1, F9SF2, F9SF3, F9SF4, F9SF5, F9SF6, F9SF7}},
        {GameType::DeucesWildBonus, {F10SF0, F10SF1, F10SF2, F10SF3, F10SF4}},
        {GameType::JokerPoker, {F8SF0, F8SF5, F8SF6, F8SF9, F8SF10}},
    };

    std::vector<FamilyPaytable> menu;
    for (const auto& [type, families] : groups) {
        FamilyPaytable& group = menu.emplace_back(FamilyPaytable{type, true, 0, {}});
        for (const GameFamily family : families)
            group.paytables.push_back({family, GetHeading(family), GetPercentage(family)});
    }
    return menu;
}

}  // namespace casino::poker
