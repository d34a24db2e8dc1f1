#include <string_view>
#include <vector>

#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {
namespace {

using enum GameFamily;

struct {
    GameFamily family;
    std::string_view percentage;
} constexpr percentages[] = {
#include "poker/paytables/Percentages.inc"
};

// Tables that players have known the return of for decades.
TEST(ExactReturn, AgreesWithTheLiteratureAndTheKeptPercentages) {
    struct {
        GameFamily family;
        double known;
    } cases[] = {{F0SF0, 0.995439}, {F9SF0, 1.007620}, {F8SF0, 1.006463}};
    for (const auto& [family, known] : cases) {
        const double share = ExactReturn(family);
        EXPECT_NEAR(share, known, 0.000001) << engine::EnumName(family);
        const auto* kept = std::ranges::find(percentages, family, [](const auto& row) { return row.family; });
        EXPECT_EQ(kept->percentage, fmt::format("{:.2f}", share * 100)) << engine::EnumName(family);
    }
}

// Rows that ask for colours let fewer hands stand for each other, which changes no return.
TEST(ExactReturn, CountsEveryHandWhereColoursMatter) {
    const auto rows = GetPaytable(F0SF0);
    std::vector<PaytableValue> withColours(rows.begin(), rows.end());
    withColours.push_back({HandResultType::Velloran_RedFlush, 0});
    EXPECT_NEAR(ExactReturn(withColours, GameType::Jacks, 5), 0.995439, 0.000001);
}

}  // namespace
}  // namespace casino::poker
