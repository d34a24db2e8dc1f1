#include "foundation/catalogue/GameFamily.h"

#include <array>
#include <string_view>

#include "engine/EnumName.h"
#include "engine/Log.h"

namespace casino {

namespace {

// The part of a pay scale's name before "SF" identifies its base game.
struct Series {
    std::string_view name;
    GameType type;
};

constexpr Series allSeries[] = {
    {"F0", GameType::Jacks},
    {"F170", GameType::Jacks},
    {"F200", GameType::Jacks},
    {"F2", GameType::BonusDeluxe},
    {"F182", GameType::BonusDeluxe},
    {"F202", GameType::BonusDeluxe},
    {"F1", GameType::Bonus},
    {"F114", GameType::Bonus},
    {"F171", GameType::Bonus},
    {"F181", GameType::Bonus},
    {"F201", GameType::Bonus},
    {"F3", GameType::DoubleBonus},
    {"F173", GameType::DoubleBonus},
    {"F183", GameType::DoubleBonus},
    {"F203", GameType::DoubleBonus},
    {"F4", GameType::DoubleDoubleBonus},
    {"F174", GameType::DoubleDoubleBonus},
    {"F184", GameType::DoubleDoubleBonus},
    {"F204", GameType::DoubleDoubleBonus},
    {"F7", GameType::TripleDoubleBonus},
    {"F177", GameType::TripleDoubleBonus},
    {"F187", GameType::TripleDoubleBonus},
    {"F207", GameType::TripleDoubleBonus},
    {"F9", GameType::Deuces},
    {"F189", GameType::Deuces},
    {"F209", GameType::Deuces},
    {"F10", GameType::DeucesWildBonus},
    {"F1810", GameType::DeucesWildBonus},
    {"F112", GameType::TripleBonus},
    {"F17112", GameType::TripleBonus},
    {"F8", GameType::JokerPoker},
    {"F108", GameType::JokerPoker},
};

constexpr GameType TypeOfSeries(std::string_view name) {
    for (const Series& series : allSeries)
        if (series.name == name) return series.type;
    throw "a pay scale without a base game";
}

constexpr auto types = [] {
    std::array<GameType, gameFamilyCount> result{};
    for (int i = 0; i < gameFamilyCount; ++i) {
        const std::string_view name = engine::EnumName(static_cast<GameFamily>(i));
        result[i] = TypeOfSeries(name.substr(0, name.find("SF")));
    }
    return result;
}();

}  // namespace

GameType GetGameType(GameFamily family) {
    const int value = static_cast<int>(family);
    if (value >= 0 && value < gameFamilyCount) return types[value];
    engine::log::Error("Game family: {} not added to type check", value);
    return GameType::None;
}

}  // namespace casino
