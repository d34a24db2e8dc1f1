#include "poker/paytables/PaytableLabels.h"

#include <algorithm>
#include <vector>

#include <fmt/ranges.h>

#include "poker/paytables/PaytableValues.h"

namespace casino::poker {

namespace {

using enum GameFamily;

struct Return {
    GameFamily family;
    double share;
};
constexpr Return returns[] = {
#include "poker/paytables/Returns.inc"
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

std::string AsPercentage(double share) { return fmt::format("{:.2f}", 100 * share); }

double GetReturn(GameFamily family) {
    const auto* known = std::ranges::find(returns, family, &Return::family);
    return known == std::end(returns) ? 0 : known->share;
}

std::string GetPercentage(GameFamily family) {
    const double share = GetReturn(family);
    return share > 0 ? AsPercentage(share) : "";
}

}  // namespace casino::poker
