#include <vector>

#include <gtest/gtest.h>

#include "engine/EnumName.h"
#include "poker/paytables/ExactReturn.h"
#include "poker/paytables/PaytableLabels.h"
#include "poker/paytables/PaytableValues.h"

namespace casino::poker {
namespace {

using enum GameFamily;

// Players have known these for decades, except for the last one, which has colour hands.
TEST(ExactReturn, AgreesWithTheLiteratureAndTheKeptPercentages) {
    struct {
        GameFamily family;
        double known;
    } cases[] = {{F0SF0, 0.995439}, {F4SF0, 1.000670}, {F7SF0, 0.995778},  {F9SF0, 1.007620},
                 {F8SF0, 1.006463}, {F8SF1, 1.010001}, {F204SF2, 0.987195}};
    for (const auto& [family, known] : cases) {
        const double share = ExactReturn(family);
        EXPECT_NEAR(share, known, 0.000001) << engine::EnumName(family);
        EXPECT_EQ(GetPercentage(family), fmt::format("{:.2f}", share * 100)) << engine::EnumName(family);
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
