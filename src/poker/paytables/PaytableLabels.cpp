#include "poker/paytables/PaytableLabels.h"

#include <algorithm>
#include <vector>

#include <fmt/ranges.h>

#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

using enum GameFamily;

struct Percentage {
    GameFamily family;
    std::string_view text;
};
constexpr Percentage percentages[] = {
#include "poker/paytables/Percentages.inc"
};

std::vector<HandResultType> TellingResults(GameType type) {
    using enum HandResultType;
    switch (type) {
        case GameType::DoubleBonus:
            return {FullHouse, Flush, Straight};
        case GameType::Deuces:
            return {FiveK, StraightFlush, FourOfAKind, FullHouse, Flush};
        case GameType::DeucesWildBonus:
            return {StraightFlush, FourOfAKind, FullHouse, Flush};
        case GameType::JokerPoker:
            return {FourOfAKind, FullHouse, Flush};
        default:
            return {FullHouse, Flush};
    }
}

}  // namespace

std::string GetHeading(GameFamily family) {
    std::vector<int> pays;
    const auto rows = GetPaytable(family);
    if (rows.empty()) return {};
    for (const HandResultType result : TellingResults(GetGameType(family)))
        pays.push_back(std::ranges::find(rows, result, &PaytableValue::eval)->betFactor);
    return fmt::format("{}", fmt::join(pays, "/"));
}

std::string_view GetPercentage(GameFamily family) {
    const auto* known = std::ranges::find(percentages, family, &Percentage::family);
    return known == std::end(percentages) ? std::string_view() : known->text;
}

}  // namespace casino::poker
